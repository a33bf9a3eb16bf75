/*
 * Presents a newly unlocked scroll. OnOpen writes the texts and icon, then finds the scroll's hero
 * and gives his model to Present at half scale.
 */
namespace Quarnel;

/// <summary>A new scroll, and the hero as it will make him.</summary>
public sealed class GameDialogUnlockScroll : AwakeningStageDialog, IGameDialog<UIUnlockScroll>
{
    public Picture? iconAwakening;
    public Label? title_relic, scrollInfo;

    public void OnOpen(UIUnlockScroll info)
    {
        title_relic.Write(UIUtility.GetLocal("AWAKENING/UNLOCK_SCROLL_TITLE"));
        UIUtility.SetImage(iconAwakening, MgrResAwakeningInfo.GetAwakeningScrollIcon(info.awakeningType), "missing_texture");
        if (ItemMgr.GetInfo(info.scroll) is { } scroll) scrollInfo.Write(UIUtility.GetLocal(scroll.locShortDesc));
        // If either lookup fails, Present is skipped and the base class has no stage to clean up
        // on closing.
        if (MgrResAwakening.GetHeroIdFromScrollId(info.scroll) is { } heroId && HeroMgr.GetDef(heroId) is { } hero)
            Present(hero.GetModel(0, 0, 0), info.awakeningType, scale: 0.5f);
    }

    protected override void HandleCloseClick() => GameUI.CloseDialog("UnlockScroll");
}
