/*
 * Declares an empty static class, with neither members nor state.
 */
namespace Quarnel.Content;

static class Placeholder;
