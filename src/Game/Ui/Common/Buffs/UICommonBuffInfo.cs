namespace Quarnel;

/// <summary>A bonus that lasts for a while.</summary>
public class UICommonBuffInfo
{
    public string? Id, icon;
    public int leftTime;            // seconds; below 0 it lasts
    public bool useSingleNum;       // "3d" instead of "3d 4h"
    public string? locDesc;
    public bool redDot, showIconFrame;
    public string? detailDesc;
    public bool showFx;
    public int level;
    public bool showTime = true;
}

/// <summary>An offer that ends.</summary>
public sealed class UICommonPromotionInfo : UICommonBuffInfo
{
    public Action<string?> enterCallback = static _ => { };
    public Action? onClickCallback;
}

public interface IUICommonBuffInfoProvider
{
    List<UICommonBuffInfo> GetBuffs();
    event Action? OnBuffInfoUpdate;
}

public interface IUICommonPromotionInfoProvider : IUICommonBuffInfoProvider;
