/*
 * ScriptSetup has an empty body, so calling it changes nothing.
 */
namespace Quarnel;

public partial class GameButton : Component
{
    public static void ScriptSetup(Node? obj, string? button) { }
}
