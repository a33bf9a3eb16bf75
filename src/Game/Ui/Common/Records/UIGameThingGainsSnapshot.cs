/*
 * Carries the things, texts, chest placement and closing callback for one showing of the dialog;
 * apart from needLoc, everything starts empty, zero or off.
 */
namespace Quarnel;

/// <summary>What the dialog of gained things shows.</summary>
public sealed class UIGameThingGainsSnapshot
{
    public List<UIGameThingInfo>? items;
    public string? desc, title;
    public bool needLoc = true;
    public bool playChestOpen;
    public Vector3 playChestOpenPos, playChestOpenRotation;
    public Action? OnCloseCallBack;
    public string? fxName;
    public bool isDoubleReward;
    public List<UICombatReportHeroInfo>? displayHeroXpUpList;
}
