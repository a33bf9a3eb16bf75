/*
 * Adds to the bonus icon a hero's frame and a click that runs the offer's callbacks. SetContent
 * lets the base fill the icon first and then looks the id up as a hero; the info it keeps is what
 * a later click reads.
 */
namespace Quarnel;

/// <summary>The icon of an offer. It leads there.</summary>
public sealed class UICommonPromotionItem : UICommonBuffItem
{
    public Button? btnTarget;
    public Sprite? unitFrame;

    UICommonPromotionInfo? m_info;

    public override void InitButtons()
    {
        base.InitButtons();
        btnTarget.OrNone()?.OnClick.Add(HandleBtnTargetClick);
    }

    public override bool SetContent(UICommonBuffInfo? buffInfo)
    {
        if (!base.SetContent(buffInfo)) return false;
        var id = buffInfo!.Id ?? "";
        btnTarget.OrNone()?.Node.Name = id;
        var unit = HeroMgr.GetDef(id);
        unitFrame.Show(unit is not null);
        if (unit is not null)
        {
            if (unitFrame != null) UIUtility.SetRarityFrame(unitFrame.Node, unit.rarity, unit.unitClass);
            UIUtility.SetUnitIconGray(icon, 0, unit.unitClass);
        }
        else if (material != null && icon.OrNone()?.Get<Picture>() is { } picture) picture.Material = material;
        // A plain bonus gives null here, so it is refused and a click does nothing.
        m_info = buffInfo as UICommonPromotionInfo;
        return m_info is not null;
    }

    void HandleBtnTargetClick()
    {
        if (m_info is not { } info) return;
        info.enterCallback?.Invoke(info.Id);
        info.onClickCallback?.Invoke();
    }
}
