namespace Quarnel;

/// <summary>Looks the same for every rune; only its tip tells which one it is.</summary>
public sealed class UIRewardItemRune : UIRewardItemBase;
