/*
 * Fills the letterbox, the letter editor and the menu of another player with fixed data. Each
 * method marked Sample gets a root node, builds one layout under it and opens it as the game
 * would. Box plays the mail provider for the two letterbox samples: it answers with the same rows
 * and letters each time and ignores what it is told.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The letterbox, filled for its pictures.</summary>
static class MailSamples
{
    const string NOTE = "Dear Anna,\n\nthe town is yours now, and so is the leaking roof. We have put something for the first days into this envelope.\n\nYours, the Town Hall";

    /// <summary>
    /// Calls that report success change nothing and raise no event, so the first row keeps its
    /// unread mark even after its letter has been opened.
    /// </summary>
    sealed class Box : IMailInfoProvider
    {
        public int food => 64;
        public int foodMax => 80;
        public int gold => 1240;
        public int gemCurrency => 300;
        /// <summary>
        /// GameScreenMail subscribes to these and unsubscribes again; the empty accessors drop the
        /// handlers, as nothing here would raise the events.
        /// </summary>
        public event Action<Dictionary<int, string>>? OnMailSenderUpdate { add { } remove { } }
        public event Action? OnMailUpdate { add { } remove { } }
        public event Action<MailOp, string>? OnMailOperate { add { } remove { } }
        public bool TurnBack() => true;
        public void MarkRead(string mailID) { }
        public bool ClaimMail(string mailID) => true;
        public bool DeleteMail(string mailID) => true;
        public bool Reply(string mailID) => true;

        /// <summary>
        /// Nine rows: three written out, one of them with the gift icon that turns on the collect
        /// button, and ids 4 to 9 from Range(4, 6).
        /// </summary>
        public List<UIMailItemInfo> GetMailList() =>
        [
            Row("1", "icon_mail", "Town Hall", "A word of welcome", 2_500_000, isRead: false),
            Row("2", "icon_mail", "Odda Thatcher", "From over the fence", 1_200_000, isRead: true),
            Row("3", "icon_realms_01_reward", "Town Hall", "From the long cellar", 80_000, isRead: false),
            .. Enumerable.Range(4, 6).Select(static id => Row(id.ToString(), "icon_mail", "The market", "Your daily parcel", 90_000, isRead: true)),
        ];

        /// <summary>
        /// Only id "2" is a plain letter: no rewards, a reply button and a link. Any other id gets
        /// the loot and neither button. Title and body are the same for all ids.
        /// </summary>
        public UIMailDetailInfo GetMailDetail(string mailID) => new()
        {
            mailID = mailID, title = "A word of welcome", body = NOTE, replyable = mailID == "2", link = mailID == "2" ? "https://realm/help" : "",
            rewards = mailID == "2" ? [] : [.. RewardSamples.Loot],
        };

        /// <summary>
        /// The seconds are the time left, not the letter's age: 90_000 is 25 hours, 2_500_000
        /// nearly 29 days.
        /// </summary>
        static UIMailItemInfo Row(string id, string icon, string sender, string title, int seconds, bool isRead) =>
            new() { mailID = id, mailIcon = icon, sender = sender, title = title, dateStr = "Today, 18:20:00", remainTime = seconds, read = isRead };
    }

    /// <summary>
    /// Letter "1" carries rewards, so this shows the layout with attachments.
    /// </summary>
    [Sample]
    static void Mail(Node root)
    {
        var screen = Layouts.Make<GameScreenMail>(root);
        screen.OnOpen(new Box());
        screen.OnMailItemClick("1");
    }

    /// <summary>
    /// Letter "2" has no rewards, which brings up the other layout.
    /// </summary>
    [Sample]
    static void PlainLetter(Node root)
    {
        var screen = Layouts.Make<GameScreenMail>(root);
        screen.OnOpen(new Box());
        screen.OnMailItemClick("2");
    }

    /// <summary>
    /// The subject is filled in, so the cursor lands in the empty text.
    /// </summary>
    [Sample]
    static void MailEdit(Node root) => Layouts.Make<GameDialogMailEdit>(root).OnOpen(new UIMailEditInfo { receiverStr = "Odda Thatcher", subject = "From over the fence" });

    [Sample]
    static void RemoteUserMenu(Node root)
    {
        // Opening the menu asks PlayerMgr for this id, so the name is put into its cache
        // beforehand.
        PlayerMgr.Instance.UpdateIdNameCache("900001", new() { userId = "900001", userName = "Odda Thatcher" });
        Layouts.Make<GameDialogRemoteUserMenu>(root).OnOpen(new RemoteUserMenuInfo
        {
            UserName = "Odda Thatcher", UserInfo = "Level 12", UserId = "900001", UserPortrait = "portrait_hc0014", UserFrame = "frame_player_townsfolk", UserBeLiked = 24,
        });
    }
}
