/*
 * Declares a static class without members, so it holds no state.
 */
namespace Quarnel.Ui;

public static class Placeholder;
