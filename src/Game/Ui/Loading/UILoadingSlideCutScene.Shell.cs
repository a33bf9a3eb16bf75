namespace Quarnel;

public static partial class UILoadingSlideCutScene
{
    public static bool s_started => false;

    public static void Reset() { }
}
