namespace Quarnel;

/// <summary>What every screen asks for: texts, numbers, icons, pictures, measures, effects.</summary>
public static partial class UIUtility
{
    sealed partial class Shared;

    static Shared S => World.State<Shared>();

    /// <summary>For a restart of the game. Frames and the materials of spells stay.</summary>
    public static void Reset()
    {
        var s = S;
        (s.s_statsFormatInit, s.s_UseChinese) = (false, false);
        s.s_textureCache = null;
        s.s_screenWidth = 0;
        s.s_screenHeight = 0;
        s.s_realScreenWidth = 0;
        s.s_realScreenHeight = 0;
        s.s_screenPixelScale = 1;
        (s.s_matIcons, s.s_unitMatIcons) = (null, null);
        s.s_placeholderTextures.Clear();
    }
}
