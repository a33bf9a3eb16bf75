/*
 * Draws one remark and handles a tap on its like button. The like is counted in the row's own
 * info, noted with the player and sent to the realm. Last it is reported to the
 * GameDialogHeroDiscuss above, because the row is a copy and will be filled from that dialog's
 * list again.
 */
namespace Quarnel;

/// <summary>A remark about a hero, as a row shows it.</summary>
public sealed class UIHeroDisscussItemInfo
{
    public bool isHot;
    public string playerName = "", userId = "";
    public long time;
    public string contetnt = "";
    public int likeTwice;
    public bool liked;          // by this player
    public long discussId;
}

public sealed class UIHeroDiscussItem : Component
{
    public Sprite? hot;
    public Label? playerName, content, likeTwice, hotLabel;
    public Button? like, likedTrans;        // before and after

    UIHeroDisscussItemInfo? m_info;
    Player? m_player;

    public void SetInfo(UIHeroDisscussItemInfo? info)
    {
        // m_info and m_player are only set together, so HandleLike can count on a player whenever
        // there is an info.
        if (info is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        m_info = info;
        m_player = player;
        playerName.Write(info.playerName);
        content.Write(info.contetnt);
        hot?.Node.Show(info.isHot);
        ShowLikes(info);
    }

    protected override void OnCreated()
    {
        hotLabel.Write(UIUtility.GetLocal("DISCUSS/DISCUSS_HOT"));
        like?.OnClick.Add(HandleLike);
        likedTrans?.OnClick.Add(static () => GameUI.Warn("DISCUSS/ALREADY_LIKED"));
    }

    void HandleLike()
    {
        // Since liked is set at once and not on the realm's answer, a quick second tap ends here.
        if (m_info is not { liked: false } info) return;
        info.liked = true;
        info.likeTwice++;
        ShowLikes(info);
        m_player!.SetLikedDiscussId(info.discussId);
        HeroMessage.SendLikeHeroDiscussReq(info.discussId);
        Node.GetUp<GameDialogHeroDiscuss>()?.OnDiscussLiked(info.discussId);
    }

    /// <summary>A remark that the realm has not numbered yet can't be liked.</summary>
    void ShowLikes(UIHeroDisscussItemInfo info)
    {
        likeTwice.Write(info.likeTwice.ToString());
        // A remark with id 12 shows exactly one of the two buttons; one with id -1 that is not
        // liked shows neither.
        like.Show(!info.liked && info.discussId > 0);
        likedTrans.Show(info.liked);
    }
}
