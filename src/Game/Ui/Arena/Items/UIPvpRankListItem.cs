/*
 * Draws the rows of arena boards and of their reward lists. The base row writes name, level,
 * rating and rank and remembers the player for a challenge; the player row adds pictures and
 * alliance, the reward row a translated name and its loot. Both overrides call the base first and
 * stop if it returns false, the sign that a record does not fit the row. The reward for a day of
 * the week stands apart and shares only the creation of loot tiles.
 */
namespace Quarnel;

/// <summary>A row of an arena board. The first places are written large.</summary>
public abstract class UIPvpRankListBaseItem : UIReportLootBaseView
{
    public Label? nameValue, levelValue, ratingValue, rankValue, rankValueEx;
    /// <summary>
    /// The last rank that goes into rankValueEx: with 3, rank 3 is written there and rank 4 in
    /// rankValue.
    /// </summary>
    public int TOP_NUM = 3;
    public Button? btnChallenge;

    /// <summary>
    /// Empty until a record with an id has been written; a challenge click does nothing while it
    /// is.
    /// </summary>
    string m_playerId = "";

    /// <summary>False if the row cannot show this record.</summary>
    public virtual bool SetContent(UIRankListItemBaseInfo? info)
    {
        if (info is null) return false;
        m_playerId = info.playerId;
        nameValue.Write(info.playerName);
        levelValue.Write(UIUtility.Format(UIUtility.GetLocal("PVP/LEVEL_INFO"), info.level));
        ratingValue.Write(UIUtility.NumFormat(info.rating));
        ratingValue.Show(info.rating > 0);
        rankValue.Write(UIUtility.NumFormat(info.rank));
        // A row without the large label follows a simpler rule: the rank shows if it is above 0,
        // and the challenge button is left untouched.
        if (rankValueEx == null)
        {
            rankValue.Show(info.rank > 0);
            return true;
        }
        var isTop = info.rank <= TOP_NUM;
        rankValueEx.Text = info.rank.ToString();
        rankValueEx.Show(isTop);
        rankValue.Show(!isTop);
        btnChallenge.Show(CanChallenge(info));
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnChallenge?.OnClick.Add(HandleBtnChallengeClick);
    }

    /// <summary>
    /// All four conditions must hold. The fallbacks 0 and false mean that ranks from 1 on get no
    /// button unless the configuration allows it.
    /// </summary>
    static bool CanChallenge(UIRankListItemBaseInfo info) => info is { enableChallenge: true, isOwn: false }
        && info.rank <= GameCore.Configuration.GetInt("PvpChallengeTopRank", 0) && GameCore.Configuration.GetBool("EnablePvpLeaderboardChallenge", false);

    void HandleBtnChallengeClick()
    {
        if (m_playerId != "") Node.GetUp<IPvpRankHost>()?.HandlePvpRankChallenge(m_playerId);
    }
}

/// <summary>A player of a board.</summary>
public class UIPvpRankListItem : UIPvpRankListBaseItem
{
    public Picture? iconValue, iconFrameValue;
    public Label? allianceName;

    public override bool SetContent(UIRankListItemBaseInfo? info)
    {
        if (!base.SetContent(info)) return false;
        if (iconValue != null)
        {
            // Only a row with a portrait needs the richer record. The base labels are already
            // written when it is refused here.
            if (info is not UIRankListItemInfo player) return false;
            UIUtility.SetImage(iconValue, player.icon, "missing_texture");
            UIUtility.SetImage(iconFrameValue, player.frameIcon, "missing_texture");
            rankValueEx?.Color = player.color;
        }
        // info cannot be null at this point, because the base returns false for null.
        allianceName.Write(info!.allianceName);
        return true;
    }
}

/// <summary>What a rank is worth.</summary>
public sealed class UIPvpRankRewardListItem : UIPvpRankListBaseItem
{
    public Table? requirements;

    public override bool SetContent(UIRankListItemBaseInfo? info)
    {
        if (!base.SetContent(info) || info is not UIRankListRewardInfo tier) return false;
        // playerName holds a text key in this record, so the raw key that the base wrote is
        // replaced by its translation.
        nameValue.Write(UIUtility.GetLocal(tier.playerName));
        nameValue?.Color = tier.color;
        CreateRewards(tier.itemsRewards, rewardItemRoot, clickable: false, pressable: false, Node.Layer, clearChildren: true, quantityActive: true, boxColider: true,
            showIndex: false, merge: true);
        requirements?.Enabled = true;
        requirements?.Reposition();
        return true;
    }
}

/// <summary>The best that one day of the week brings.</summary>
public sealed class UIPvpRankingRotateRewardItem : UIReportLootBaseView
{
    public Node? rootTran;
    public Label? descLabel, nameLabel;

    public void SetContent(UIPVPTopRewardsInfo? info)
    {
        if (info is null) return;
        // Name and description come as text keys, not as finished text.
        nameLabel.Write(UIUtility.GetLocal(info.name));
        descLabel.Write(UIUtility.GetLocal(info.desc));
        if (info.rewards.Count > 0)
            CreateRewards(info.rewards, rootTran, clickable: false, pressable: true, Node.Layer, clearChildren: true, quantityActive: true, boxColider: true,
                showIndex: false, merge: true);
    }
}
