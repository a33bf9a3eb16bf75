/*
 * Describes one entrance to a battle mode and decides, from the chapter in view, where it is
 * shown.
 */
namespace Quarnel;

/// <summary>The way into a battle mode, on the hub and on the campaign map.</summary>
public sealed class UIRegionEntranceItemInfo
{
    public UIEntranceType type;
    public HeroRarityDef.FrameType frameType = HeroRarityDef.FrameType.Octa;
    public string icon = "", frame = "", nameTag = "";
    public Vector4 timeColor = Colours.White;
    public bool showTime;
    public int targetChapter;
    public float remainTime;
    public bool notice, locked;
    public Vector4? glowColor;
    public bool isPvpOwn, showBar;
    public float barValue;
    public Vector4 iconColor = Colours.White;
    public event Action<UIRegionEntranceItemInfo>? onEntranceNodeClick;
    public float targetHeight;

    /// <summary>
    /// For targetChapter 2, chapter 3 gives menu and left, chapter 2 only the map, and chapter 1
    /// only the menu. Chapter -1 or a locked entrance keeps it off the menu.
    /// </summary>
    public bool ShowOnMenu(int chapter) => chapter != -1 && !locked && chapter != targetChapter;
    public bool ShowOnLeft(int chapter) => targetChapter < chapter;
    public bool ShowOnMap(int chapter) => chapter == targetChapter;

    public void NotifyEntranceNodeClick() => onEntranceNodeClick?.Invoke(this);
}
