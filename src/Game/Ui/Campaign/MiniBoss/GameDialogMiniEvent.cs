/*
 * Presents the hero of the current mini boss phase and leads on to two stores and the special
 * challenge. Clicks and fixed texts are set once in OnCreated, while OnOpen reads the phase afresh
 * at each opening. The buttons that lead elsewhere also close the dialog, by its NAME.
 */
namespace Quarnel;

/// <summary>Stray Week: the hero of its phase, and the ways to the stalls and to the stair.</summary>
public sealed class GameDialogMiniEvent : Component, IGameDialog
{
    const string NAME = "MiniEvent";

    public Button btnAllianceShop = null!, btnEventShop = null!, btnSpecialChallenge = null!, closeBtn = null!;
    public Label title = null!, content = null!, eventShopLable = null!, allianceShopLable = null!, heroNamePreamble = null!, heroPreamble = null!;
    public UI3DPreviewer? previewer;

    public bool OnOpen(object? passby)
    {
        SetContent();
        return true;
    }

    protected override void OnCreated()
    {
        btnAllianceShop.OnClick.Add(OpenAllianceShop);
        btnEventShop.OnClick.Add(static () => Leave(StoreMgr.MINI_EVENT_STORE_NAME));
        btnSpecialChallenge.OnClick.Add(OpenSpecialChallenge);
        closeBtn.OnClick.Add(Close);
        title.Text = UIUtility.GetLocal("MINIBOSS_EVENT_TITLE");
        eventShopLable.Text = UIUtility.GetLocal("MINIBOSS/EVENT_SHOP_NAME");
        allianceShopLable.Text = UIUtility.GetLocal("MINIBOSS/ALLIANCE_SHOP_NAME");
    }

    /// <summary>
    /// Membership is read at each enabling, so a change made while the dialog stays enabled does
    /// not show until the next one.
    /// </summary>
    protected override void OnEnabled() => btnAllianceShop.Enabled = AllianceMgr.isInAlliance;

    static void Close() => GameUI.CloseDialog(NAME);

    /// <summary>
    /// With a null or empty store nothing is opened and the dialog just closes.
    /// </summary>
    static void Leave(string? store)
    {
        if (!string.IsNullOrEmpty(store)) StoreMgr.Instance.OpenStore(store, "");
        Close();
    }

    /// <summary>
    /// The phase is looked up at the click; if there is none, the store is null and Leave only
    /// closes.
    /// </summary>
    static void OpenAllianceShop() => Leave(MgrResMiniEvent.GetMiniHeroInfoByPhase(MiniBossMgr.Instance.currentPhase)?.storeName);

    /// <summary>Where the stair is offered at the side of the screen, the fairground's door does not lead there.</summary>
    static void OpenSpecialChallenge()
    {
        Close();
        if (SpecialChallengeMgr.ShowInTopLeft) SpecialChallengeMgr.OpenSpecialChallenge();
        else SpecialEventMgr.Instance.OnEventAreaClick();
    }

    void SetContent()
    {
        btnSpecialChallenge.Show(SpecialChallengeMgr.RemainTime > 0);
        // Without a phase or a known hero, the texts and the model stay as they were; only the
        // challenge button above is up to date.
        if (MgrResMiniEvent.GetMiniHeroInfoByPhase(MiniBossMgr.Instance.currentPhase) is not { } phase || HeroMgr.GetDef(phase.heroId) is not { } hero) return;
        var name = UIUtility.GetLocal(hero.DisplayName);
        var stone = ItemMgr.GetInfo("Stone_" + hero.id);
        // The text has two gaps. If an item named "Stone_" plus the hero's id exists, they take
        // the hero's name and the stone's; otherwise they take the two texts that the phase names.
        content.Text = stone is null
            ? UIUtility.Format(UIUtility.GetLocal(phase.locContent), UIUtility.GetLocal(phase.locContentParam1), UIUtility.GetLocal(phase.locContentParam2))
            : UIUtility.Format(UIUtility.GetLocal(phase.locContent), name, UIUtility.GetLocal(stone.name));
        heroNamePreamble.Text = name;
        heroPreamble.Text = UIUtility.GetLocal(hero.Preamble);
        previewer?.SetModel(hero.GetModel(1, 0, 0), unitClass: hero.unitClass, unitType: hero.type);
    }
}
