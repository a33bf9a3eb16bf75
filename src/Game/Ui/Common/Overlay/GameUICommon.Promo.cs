namespace Quarnel;

/// <summary>The notice of new heroes, once for each theme.</summary>
public sealed partial class GameUICommon
{
    const string PROMO_EVENT = "PromoEvent";

    public void CheckHeroesPromoEvent()
    {
        var config = GameCore.Configuration;
        var boss = MiniBossMgr.Instance;
        if (!config.GetBool("PromoEventEnable", false) || !boss.MiniEventActived && config.GetBool("MiniEventBindingEnable", false)) return;
        var theme = UIUtility.Format(config.Get("PromoEventTheme", ""), boss.startTime, boss.currentPhase);
        if (!Told.NoteIfNew(PROMO_EVENT, theme)) return;
        GameUI.OpenDialog("HeroesPromoDialog",
            new HeroPromoBaseData(config.Get("PromoEventDialogTitle", ""), config.Get("PromoEventIcon", ""), config.Get("PromoEventTitle", ""), config.Get("PromoEventText", "")));
    }
}
