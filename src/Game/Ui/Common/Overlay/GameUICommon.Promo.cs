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
        if (GetNotifyFromPlayerPrefs(PROMO_EVENT, theme)) return;
        GameUI.OpenDialog("HeroesPromoDialog",
            new HeroPromoBaseData(config.Get("PromoEventDialogTitle", ""), config.Get("PromoEventIcon", ""), config.Get("PromoEventTitle", ""), config.Get("PromoEventText", "")));
        SetNotify2PlayerPrefs(PROMO_EVENT, theme, "true");
    }

    /// <summary>Whether it was shown. A theme that is new is noted as not shown yet.</summary>
    public static bool GetNotifyFromPlayerPrefs(string key, string theme)
    {
        if (string.IsNullOrEmpty(key)) return true;
        var stored = Settings.Text(key);
        if (stored.LastIndexOf(':') is >= 0 and var end && stored[..end] == theme && stored[(end + 1)..] is { Length: > 0 } flag) return flag != "false";
        SetNotify2PlayerPrefs(key, theme, "false");
        return false;
    }

    public static void SetNotify2PlayerPrefs(string key, string theme, string flag)
    {
        Settings.Set(key, $"{theme}:{flag}");
        Settings.Save();
    }
}
