// Any picture, as Metro would number it.
module.exports = 1;
