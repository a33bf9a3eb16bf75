/*
 * Init ignores its limits and flags and only notes its own name.
 */
namespace Quarnel;

public static partial class UIChatMessage
{
    public static void Init(int totalInfoLenMax, int allianceNameLenMin, bool versionCheck, bool hideUnknownType) => Unbuilt.Note("UIChatMessage.Init");

    public static void Reset() { }
}
