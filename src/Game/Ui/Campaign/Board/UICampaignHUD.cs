/*
 * Shows one sign over a campaign stop by switching on the parts that fit the type in a
 * UICampaignHUDInfo and filling them. Create ties the sign to a scene node through a Follow, while
 * CreateIn leaves it where it was hung. SetContext first sets the activity of each part from the
 * type and only then lets Fill write the data, so a sign can be reused for another type. Show and
 * Hide switch the whole node and leave the chosen parts alone.
 */
using static Quarnel.UICampaignHUDType;

namespace Quarnel;

/// <summary>What floats over a stop, on the board or on a page.</summary>
public sealed class UICampaignHUD : UIReportLootBaseView
{
    public Node nameTran = null!, starsTran = null!, bannerTran = null!, baseTran = null!;
    public Node bossTran = null!, lockTran = null!, rewardTran = null!, raidTran = null!;
    public Label labelName = null!;
    public Node[] stars = [];
    public Picture bossIcon = null!;
    public Grid rewardRoot = null!;
    public Slider raidProgress = null!;

    /// <summary>Follows a thing of the scene. Null when there is no interface to hang it in.</summary>
    public static UICampaignHUD? Create(Node campaign)
    {
        if (CombatHudRoot.go is not { } root) return null;
        var hud = CreateIn(root);
        hud.Node.Add<Follow>().Target = TopOf(campaign);
        return hud;
    }

    /// <summary>Stays in its place in the interface.</summary>
    public static UICampaignHUD CreateIn(Node place) => Layouts.Make<UICampaignHUD>(place);

    /// <summary>
    /// A thing without a child named "Top" is followed at its own node.
    /// </summary>
    public static Node TopOf(Node thing) => thing.Child("Top") ?? thing;

    public void ResetFollowTarget(Node campaign)
    {
        // A sign made by CreateIn gets no Follow, so there is nothing to retarget.
        if (Node.Get<Follow>() is not { } follow) return;
        follow.Target = TopOf(campaign);
        follow.UpdateNextFrame();
    }

    public void SetContext(UICampaignHUDInfo? info)
    {
        // Null info counts as Empty, which matches none of the tests below, so all the parts go
        // dark.
        var type = info?.hudType ?? Empty;
        nameTran.Active = type is World_Name or Region_Name;
        lockTran.Active = type is World_Lock;
        // A banner stands on the base, so Region_Banner lights both parts and Region_Base only
        // this one.
        baseTran.Active = type is Region_Base or Region_Banner;
        bannerTran.Active = type is Region_Banner;
        bossTran.Active = type is Region_Boss;
        starsTran.Active = type is Region_Stars;
        raidTran.Active = type is Region_Raid;
        // The type can only be Region_Reward when info is not null, which is why info! holds here.
        rewardTran.Active = type is Region_Reward && info!.rewards is { Count: > 0 };
        if (info is not null) Fill(info);
    }

    public void HideAllInfo() => SetContext(null);

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;

    void Fill(UICampaignHUDInfo info)
    {
        switch (info.hudType)
        {
            case World_Name or Region_Name: labelName.Text = UIUtility.GetLocal(info.strValue); break;
            case Region_Boss: UIUtility.SetImage(bossIcon, info.strValue, "missing_texture"); break;
            case Region_Raid: raidProgress.Value = info.progress; break;
            case Region_Stars:
                // With intValue 2 and three stars, indexes 0 and 1 light up and 2 goes dark; a
                // value of 0 darkens them all.
                for (var i = 0; i < stars.Length; i++) stars[i].Active = i < info.intValue;
                break;
            case Region_Reward:
                CreateRewards(info.rewards, rewardRoot.Node, clickable: false, pressable: false, layer: -1, clearChildren: true,
                    quantityActive: false, boxColider: false, showIndex: false, merge: true);
                break;
        }
    }
}
