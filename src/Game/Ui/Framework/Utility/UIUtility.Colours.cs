namespace Quarnel;

public static partial class UIUtility
{
    public static Vector4 WHITE => Vector4.One;
    public static Vector4 RED => new(0.94f, 0.4f, 0.32f, 1);
    /// <summary>A price that the player cannot pay: a red that is read on a red button too, and beside white.</summary>
    public static Vector4 LACKING => new(1, 0.56f, 0.47f, 1);
    public static Vector4 GREEN => new(0.5f, 0.82f, 0.36f, 1);
    public static Vector4 YELLOW => new(0.98f, 0.8f, 0.31f, 1);
    public static Vector4 GREY => new(0.5f, 0.5f, 0.5f, 1);

    public static Vector4 GetItemFragmentColor(int colorRank) => ItemMgr.GetItemFrameInfo(colorRank)?.color ?? GREY;

    /// <summary>As markup for a label.</summary>
    public static string GetItemFragmentColorStr(int colorRank) => $"[{ItemMgr.GetItemFrameInfo(colorRank)?.colorStr ?? "FFFFFF"}]";

    public static Vector4 GetRuneColor(int runeColor) => runeColor switch
    {
        2 => GREEN,
        3 => new(0, 0.8f, 1, 1),
        4 => new(1, 0, 1, 1),
        5 => YELLOW,
        _ => WHITE,
    };

    /// <summary>Red when the player has too few gems.</summary>
    public static Vector4 CanAfford(int cost) => PlayerMgr.GetLocalPlayer() is { } player && player.gemCurrency < cost ? RED : WHITE;
}
