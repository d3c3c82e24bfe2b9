/** Help with an item: questions and answers, local professionals, and how long its identification takes. */
import { graphql } from '../graphql';

export const SystemStatusQuery = graphql(`
  query SystemStatusQuery {
    systemStatus {
      message
    }
  }
`);

export const NameplateLocatorQuery = graphql(`
  query NameplateLocatorQuery {
    nameplateLocatorHelp {
      category
      content
    }
  }
`);

const QuestionAnswerFields = graphql(`
  fragment QuestionAnswerFields on QuestionAnswer {
    additionalLinks
    answer
    customerName
    displayName
    displayQuestionAnsweredDate
    displayQuestionAskedDate
    displayRating
    askedByCurrentUser
    inventoryID
    itemOrder
    modelMasterID
    modelNum
    question
    origin
    partNum
    questionAnsweredDate
    questionAskedDate
    questionID
    rating
    videos {
      uuid
      title
      mediaType
      link
      category
      rendoID
      imageLink
    }
    products {
      rendoID
      name
      images {
        id
        publicLink
      }
      retailLinks {
        link
        retailer
      }
    }
  }
`);

export const SearchForQuestionAnswers = graphql(
  `
    query searchForQuestionAnswers($modelUuid: UUID!) {
      searchForQuestionAnswers(modelUuid: $modelUuid) {
        count
        results {
          ...QuestionAnswerFields
        }
      }
    }
  `,
  [QuestionAnswerFields],
);

export const GetQuestionAnswer = graphql(
  `
    query getQuestionAnswer($questionId: String) {
      getQuestionAnswer(questionId: $questionId) {
        ...QuestionAnswerFields
      }
    }
  `,
  [QuestionAnswerFields],
);

export const GetThumbtackPros = graphql(`
  query getThumbtackPros($zipcode: String!, $assetId: ID, $category: String) {
    getThumbtackPros(zipcode: $zipcode, assetId: $assetId, category: $category) {
      count
      zipcode
      results {
        backgroundImageUrl
        businessName
        featuredReview
        hasBackgroundCheck
        imageUrl
        introduction
        licenseVerified
        location
        numHires
        numOfEmployees
        numReviews
        pills
        quote {
          costUnit
          startingCost
        }
        rating
        serviceId
        similarJobsDone
        thumbtackUrl
        yearsInBusiness
      }
    }
  }
`);

export const QuestionCreate = graphql(`
  mutation question_create($text: String!, $model: UUID!) {
    question_create(text: $text, model: $model) {
      text
    }
  }
`);

export const AskNewQuestion = graphql(`
  mutation askNewQuestion($text: String!, $userName: String, $modelUuid: UUID, $assetId: UUID!) {
    askNewQuestion(
      modelUuid: $modelUuid
      userName: $userName
      text: $text
      assetId: $assetId
    ) {
      questionID
    }
  }
`);

export const VoteForQuestion = graphql(`
  mutation voteForQuestion($questionID: Int, $type: VoteForQuestionType) {
    voteForQuestion(questionID: $questionID, type: $type) {
      success
    }
  }
`);
