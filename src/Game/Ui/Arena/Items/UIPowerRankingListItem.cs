/*
 * Draws one row of a player ranking. SetContent lets the base row write name, level, rating and
 * rank, then adds the emblem, the place, the power and whatever results the record's flags ask
 * for. The record and its battle id stay in the row, because the buttons, wired once in OnCreated,
 * read them at the moment of the click. A record of another type is refused with false.
 */
namespace Quarnel;

/// <summary>Which of the dungeons a result was fought in.</summary>
public enum ItemType { goblins, defendlord, teleport, armored }

/// <summary>A player with what one of the rankings counts. The flags say which it is.</summary>
public sealed class UIPowerListItemBaseInfo : UIRankListItemInfo
{
    public int power, rolBattleTime, rolTier, scBattleTime, scTier;
    /// <summary>
    /// battleId belongs to the showSc group: the row reads it only under that flag.
    /// </summary>
    public long rolTierTimes, battleId;
    public int warTotalScore, warTimes, warDefenseScore, warCount;
    /// <summary>His place in the list, from 1.</summary>
    public int index;
    public ItemType itemType;
    public List<AllianceWarRecord> records = [];
    /// <summary>
    /// ShowResults tests the result flags one by one, so a record may switch on several groups at
    /// once.
    /// </summary>
    public bool showPower, showRol, showSc, showCampaignRecord, showRandomDungeon;
    public int campaignChapter, campaignTime, campaignTier, randomDungeonProgress, randomDungeonTime;
}

/// <summary>A row of any ranking of players.</summary>
public sealed class UIPowerRankingListItem : UIPvpRankListItem
{
    public Node? powerRoot;
    public Label? powerLabel, rolTierTime, rolTierLabel, scTierTime, scTierLabel;
    public Label? campaignChapter, campaignTime, randomDungeonProgress, randomDungeonTime;
    public Button? btnRemote, replayBtn;
    public Picture? logo;

    /// <summary>The place that it shows.</summary>
    public int rankId { get; private set; }

    /// <summary>
    /// Null until a fitting record has been written; a click on btnRemote does nothing before that.
    /// </summary>
    UIPowerListItemBaseInfo? m_itemInfo;
    /// <summary>
    /// Read by the replay handler at the click, so one subscription serves whichever record the row
    /// shows by then.
    /// </summary>
    long m_battleId;

    public override bool SetContent(UIRankListItemBaseInfo? itemInfo)
    {
        // The base has to come first: it writes info.rank into the same labels that ShowPlace then
        // overwrites with info.index.
        var isShown = base.SetContent(itemInfo);
        if (itemInfo is not UIPowerListItemBaseInfo info) return false;
        m_itemInfo = info;
        rankId = info.index;
        iconValue.Show(info.icon != "");
        iconFrameValue.Show(info.frameIcon != "");
        ShowLogo(info);
        ShowPlace(info.index);
        powerRoot.Show(info.showPower);
        powerLabel.Show(info.showPower);
        powerLabel.Write(UIUtility.NumFormat(info.power));
        ShowResults(info);
        return isShown;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnRemote?.OnClick.Add(HandleRemoteClick);
        replayBtn?.OnClick.Add(() => Node.GetUp<RankingDialog>()?.HandlePowerRankReplay(m_battleId));
    }

    static void Write(Label? label, object text)
    {
        label.Show(true);
        label.Write(text.ToString());
    }

    void ShowLogo(UIPowerListItemBaseInfo info)
    {
        var alliance = UIUtility.GetAllianceIcon(info.allianceLogo);
        // The emblem needs both a known icon and an alliance name; if either is missing it is
        // hidden.
        logo.Show(alliance is not null && info.allianceName != "");
        if (alliance is not null) UIUtility.SetImage(logo, alliance.icon, "missing_texture");
    }

    void ShowPlace(int place)
    {
        // Without the large label the row keeps what the base wrote, which is info.rank and not
        // the place.
        if (rankValueEx == null) return;
        // If the limit is 3, place 3 goes into rankValueEx and place 4 into rankValue; one of the
        // two labels is hidden whenever the other shows.
        var isTop = place <= GameCore.Configuration.GetInt("MaxPowerTopRank", 3);
        rankValueEx.Text = place.ToString();
        rankValueEx.Show(isTop);
        rankValue.Write(UIUtility.NumFormat(place));
        rankValue.Show(!isTop);
    }

    void ShowResults(UIPowerListItemBaseInfo info)
    {
        if (info.showRol)
        {
            Write(rolTierLabel, info.rolTier);
            rolTierTime.Write(QUtility.GetFriendlyTimeString(info.rolBattleTime));
        }
        if (info.showSc)
        {
            m_battleId = info.battleId;
            // A battle id of 0 means that there is nothing to replay, so the button goes.
            replayBtn.Show(info.battleId > 0);
            Write(scTierLabel, info.scTier);
            scTierTime.Write(QUtility.GetFriendlyTimeString(info.scBattleTime));
        }
        if (info.showCampaignRecord)
        {
            campaignChapter.Write(info.campaignTier.ToString());
            campaignTime.Write(QUtility.GetFriendlyTimeString(info.campaignTime));
        }
        if (info.showRandomDungeon)
        {
            randomDungeonProgress.Write($"{info.randomDungeonProgress}%");
            randomDungeonTime.Write(QUtility.GetFriendlyTimeString(info.randomDungeonTime));
        }
    }

    void HandleRemoteClick()
    {
        // A row without a record, or the local player's own row, opens no menu.
        if (m_itemInfo is not { } info || info.playerId == PlayerMgr.GetLocalPlayer()?.m_userId) return;
        GameDialogRemoteUserMenu.Open(new RemoteUserMenuInfo
        {
            UserId = info.playerId,
            UserName = info.playerName,
            UserLevel = info.level,
            UserInfo = UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level,
            MailPanel = "chat_panel_menu_mail",
            MenuPosition = btnRemote!.Node.Position,
            UserFrame = info.frameIcon,
            UserPortrait = info.icon,
            UserBeLiked = PlayerMgr.Instance.GetLikedTwiceById(info.playerId),
        }, showLike: true);
    }
}
