/*
 * Builds the info that certain dialogs expect and opens them with it: spell books, summoned
 * heroes, chest rewards, previews and the mail editor. The summoning and chest methods all lead to
 * the one GameDialogHeroSummoned; chest finds first pass through GetUISummonedInfos, which turns
 * each into a summoned info by way of SummonedOf. The mail editor gets SendAllianceMailMessage as
 * its callback, which does the sending later.
 */
namespace Quarnel;

public static partial class GameUI
{
    public static void OpenGetSpellBookDialog(UIChestSpellBookInfo? spell)
    {
        // Without a spell nothing opens, since OpenDialog would take null as a wish to see the
        // last content again.
        if (spell is not null) OpenDialog("ChestSpellBook", spell);
    }

    /// <summary>
    /// A single summoning fills info, while the chests below fill the list infos.
    /// </summary>
    public static OpenDialogResult OpenHeroSummonedDialog(UIHeroSummonedInfo? info, string context = "") =>
        info is null ? OpenDialogResult.Failure : OpenDialog(GameDialogHeroSummoned.NAME, new HeroSummonedInfo { info = info }, context);

    /// <param name="itemsTitle">The key of the title over the things that came with the heroes.</param>
    public static OpenDialogResult OpenChestRewardsDialog(List<UIChestItemInfo> heroes, List<GameThingInfo> items, string itemsTitle) =>
        OpenDialog(GameDialogHeroSummoned.NAME, new HeroSummonedInfo { infos = GetUISummonedInfos(heroes), items = items, hasItems = true, itemsTitle = itemsTitle });

    /// <summary>
    /// For a chest with units alone: hasItems, items and their title keep their defaults.
    /// </summary>
    public static OpenDialogResult OpenChestRewardsDialog(List<UIChestItemInfo> items) =>
        OpenDialog(GameDialogHeroSummoned.NAME, new HeroSummonedInfo { infos = GetUISummonedInfos(items) });

    /// <summary>A tower has no ceremony of its own: it comes as any other unit does.</summary>
    public static OpenDialogResult OpenTowerSummonedDialog(UIHeroSummonedInfo? info, string context = "") => OpenHeroSummonedDialog(info, context);

    /// <summary>A unit or artifact, owned or not.</summary>
    public static OpenDialogResult OpenHeroPreviewDialog(string heroId, int star = 0, int[]? abilityLevels = null)
    {
        // The artifact is tried only if no unit has this id; ability levels matter to units alone.
        var preview = SnapshotUtility.GetHeroPreviewInfo(heroId, star, abilityLevels) ?? SnapshotUtility.GetArtifactPreviewInfo(heroId, star);
        if (preview is not null) return OpenDialog("HeroPreview", preview);
        Log.Warn($"OpenHeroPreviewDialog failed to find unit \"{heroId}\"");
        return OpenDialogResult.Failure;
    }

    public static void OpenMailEdit(string toUserId, string receiverStr, bool toGroup = false, string context = "", string subject = "")
    {
        var mail = new UIMailEditInfo { toUserId = toUserId, receiverStr = receiverStr, ToGroup = toGroup, subject = subject };
        // The info is new on each call, so the handler is attached just once.
        mail.sendCallback += SendAllianceMailMessage;
        OpenDialog("MailEdit", mail, context);
    }

    public static void SendAllianceMailMessage(UIMailEditInfo? mailInfo)
    {
        if (mailInfo is null) return;
        // A group mail goes out without a recipient's id; toUserId is used only for a single
        // player.
        if (mailInfo.ToGroup) AllianceMessage.SendAllianceGroupMailReq(mailInfo.subject, mailInfo.content);
        else PlayerMessage.SendMailSendReq(mailInfo.toUserId, mailInfo.subject, mailInfo.content);
    }

    /// <summary>The units and artifacts among what a chest gave.</summary>
    public static List<UIHeroSummonedInfo> GetUISummonedInfos(List<UIChestItemInfo> items)
    {
        var summoned = new List<UIHeroSummonedInfo>();
        // Null entries and plain items are left out, and the rest keep their order: a unit, an
        // item and an artifact give two infos.
        foreach (var item in items)
            if (item is not null && item.itemType != UIItemType.Item) summoned.Add(SummonedOf(item));
        return summoned;
    }

    static UIHeroSummonedInfo SummonedOf(UIChestItemInfo item)
    {
        // heroId comes first, then itemId, then id: an empty heroId with the itemId "A7" gives
        // "A7".
        var id = item.heroId != "" ? item.heroId : !string.IsNullOrEmpty(item.itemId) ? item.itemId : item.id ?? "";
        var made = new UIHeroSummonedInfo();
        // Units are tried before artifacts. An id that is neither still yields an info with
        // nothing set, so the list keeps an entry for it.
        if (HeroMgr.GetDef(id) is { } unit)
        {
            made.SetDefInfo(unit);
            made.id = id;
        }
        else if (ArtifactMgr.GetArtifactDef(id) is { } artifact)
        {
            made.SetArtifactDef(artifact);
            made.id = item.itemId ?? "";
        }
        return made;
    }
}
