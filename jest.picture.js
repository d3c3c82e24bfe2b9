// A placeholder for any picture. In a real build, too, importing a picture returns a number.
module.exports = 1;
