/*
 * Declares an empty static class, without state or behaviour.
 */
namespace Quarnel.Desktop;

static class Placeholder;
