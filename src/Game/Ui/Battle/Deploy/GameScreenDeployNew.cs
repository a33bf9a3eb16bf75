/*
 * Shows a battle's title, cost, enemy power, buffs and spell cards while armies are being placed,
 * and a hero panel for the army that is touched. OnCreated wires the buttons once, and each
 * OnEnabled publishes the screen as Instance and sets up the team editor. Take receives the
 * battle's provider and fills the screen through the overridable SetContent. A touched army
 * arrives in HandleArmySelected, which goes through SetHero to swap the options for the panel of
 * that army's side. The configuration switches and the last screen live in one shared state
 * object.
 */
namespace Quarnel;

/// <summary>Lies over the field while the player places his armies. The touches on the field itself are the deploy manager's.</summary>
public partial class GameScreenDeployNew : DeployScreen, IAbilityPopupHost
{
    sealed class Shared
    {
        public bool showAuto, show2X;
        public GameScreenDeployNew? Instance;
    }

    static Shared S => World.State<Shared>();

    public Label? labelTitle, enemyPower;
    public Node? powerRoot, deployView;
    public UIDeployHeroInfoPanel playerHeroInfo = null!, OpponentHeroInfo = null!;
    public UIHeroAbilityInfoPopup? heroAbilityInfoPopup;

    /// <summary>What the ground's element gives: over the field, and over the team editor.</summary>
    public Label? buffdesc, buffdescEditTeam;
    public Template? spellItem, realmBuffItemPrefab;
    public Grid? spellGrid, playerBuffGrid, enemyBuffGrid;

    /// <summary>The deploy screen that was shown last.</summary>
    public static GameScreenDeployNew? Instance => S.Instance.OrNone();

    /// <summary>
    /// Copies both switches into the shared state; one that is missing from the configuration
    /// counts as off.
    /// </summary>
    public static void Init()
    {
        S.showAuto = GameCore.Configuration.GetBool("ShowAutoBattleInDeploy", false);
        S.show2X = GameCore.Configuration.GetBool("Show2XBattleInDeploy", false);
    }

    public void HandleOnPopInfoClose() => heroAbilityInfoPopup.Show(false);

    protected override void OnCreated() => InitButtons();

    protected override void OnEnabled()
    {
        // OnDisabled leaves this set, so Instance can name a screen that is hidden.
        S.Instance = this;
        InitEditTeamView();
        if (buttonEditTeam is not null) GameButton.ScriptSetup(buttonEditTeam.Node, EDIT_TEAM_GATE);

        // A defence's screen has a button of this name too: the tutorial must find the one that shows.
        if (buttonStart?.Node.Get<GameButton>() is { } named) ButtonMgr.Instance.RegisterButton(named, removeRepeat: true);
        Update2XBtn();
        UpdateAutoBtn();
    }

    protected override void OnDisabled()
    {
        // While the game quits or the whole interface is hidden, the editor and the popup are left
        // as they are.
        if (GameCore.IsQuiting || !GameUI.IsVisible) return;
        HideEditTeamView(closeEditTeam: false);
        HandleOnPopInfoClose();
    }

    /// <summary>
    /// Runs from OnCreated and not from OnEnabled, because each Add puts on a further handler and a
    /// second showing would make one click act twice. A button that the layout lacks is null and is
    /// skipped.
    /// </summary>
    protected virtual void InitButtons()
    {
        buttonStart?.OnClick.Add(HandleOnButtonStartClick);
        buttonBack?.OnClick.Add(HandleOnButtonBackClick);
        buttonEditTeam?.OnClick.Add(HandleOnButtonEditTeamClick);
        timeScaleControl?.OnClick.Add(HandleOnTimeScaleBtnClick);
        buttonAutoBattle?.OnClick.Add(HandleOnButtonAutoBattleClick);
    }

    protected override void Take(ICombatDeployInfoProvider provider)
    {
        SetContent(provider);
        UpdateEditTeamButtonPosition(top: false);
        // A tournament hands over null in place of the bots, so it gets no spell cards.
        CreateSpells(CombatMgr.Instance.IsTournament ? null : CombatMgr.Instance.spellBots);
    }

    protected virtual void SetContent(ICombatDeployInfoProvider provider)
    {
        // Closes both hero panels and brings the options back, so that nothing of an earlier touch
        // stays open.
        SetHero(0, null, pressed: false);
        labelTitle.Write(CombatMgr.Instance.LocalName);
        labelTitle.Show(CombatMgr.Instance.LocalName != "");
        SetCost(provider);
        ShowPower(provider.enemyPower);
        ShowBuffDesc(buffdesc, instead: buffdescEditTeam);
        ShowRealmBuffs(playerBuffGrid, CombatMgr.Instance.GetPlayerRealmBuffs());
        ShowRealmBuffs(enemyBuffGrid, CombatMgr.Instance.GetEnemyRealmBuffs());
        HandleOnPopInfoClose();
    }

    /// <summary>
    /// A negative power hides the label, while 0 is still shown as a number.
    /// </summary>
    protected void ShowPower(int power)
    {
        enemyPower.Show(power >= 0);
        if (power >= 0) enemyPower.Write(UIUtility.NumFormat(power));
    }

    /// <summary>
    /// The other label is hidden before the text is looked at, so it goes even when there is none.
    /// A null text leaves this label as it stood; an empty one hides it.
    /// </summary>
    void ShowBuffDesc(Label? label, Label? instead)
    {
        instead.Show(false);
        if (m_deployInfoProvoider?.BuffDesc() is not { } text) return;
        label.Write(text);
        label.Show(text != "");
    }

    void ShowRealmBuffs(Grid? grid, List<UIPVPRealmBuffInfo>? buffs) =>
        RowList.Fill(grid, realmBuffItemPrefab, buffs, static (UIPVPRealmBuffItem sign, UIPVPRealmBuffInfo buff) => sign.SetContent(buff));

    /// <summary>A card for each spell that is placed before the battle.</summary>
    void CreateSpells(IEnumerable<SpellAbilityBot>? bots)
    {
        // Only a provider that also handles spells gets cards. Otherwise cards is null and the
        // callback below, which relies on spells, has nothing to run for.
        var spells = m_deployInfoProvoider as ICombatSpellStateMachineProvider;
        var cards = spells is null ? null : bots?.Where(static bot => UICombatSpellItem.KindOf(bot)?.IsTactical() == true);
        RowList.Fill(spellGrid, spellItem, cards, (UICombatSpellItem card, SpellAbilityBot bot) =>
        {
            card.SetContent(HeroMgr.GetDef(bot.SpellBook)!, bot, spells!, true);
            card.SetSpellActive(!card.Used);
        });
    }

    // ---- the touched army

    protected override void HandleArmySelected(int id, UIArmyAbilityInfo? info, bool pressed)
    {
        pressed &= GameUI.IsTextHidden();       // whoever speaks stands where the card would
        SetHero(id, info, pressed);
        // SetHero moves the button only when a panel opens, so a release has to send it back from
        // here.
        UpdateEditTeamButtonPosition(top: pressed);
    }

    protected override void SetHero(int id, UIArmyAbilityInfo? info, bool pressed)
    {
        // Past this line a press is sure to have info. A release may have none, which is why
        // pressed is tested first in each condition below.
        if (pressed && info is null) return;
        playerHeroInfo.Show(pressed && info!.isPlayer);
        OpponentHeroInfo.Show(pressed && !info!.isPlayer);
        ShowOptions(!pressed);
        if (!pressed) return;
        (info!.isPlayer ? playerHeroInfo : OpponentHeroInfo).SetContent(info, m_deployInfoProvoider);
        UpdateEditTeamButtonPosition(top: true);
    }

    public void ShowPopPanel(UIHeroAbilityInfo info)
    {
        heroAbilityInfoPopup.Show(true);
        heroAbilityInfoPopup?.SetInfo(info, true, true);
    }
}
