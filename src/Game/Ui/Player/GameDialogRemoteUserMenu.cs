/*
 * Opens a menu for another player and sets its buttons to what has already been done with him. The
 * static Open stores whether likes are shown, closes a menu still up and asks GameUI for the
 * dialog; Fill then writes the player's data into it. Liking and blocking each have two buttons,
 * of which one at most is visible. The open instance, the like setting and the block subscribers
 * are shared through S, so that the static methods can reach them.
 */
namespace Quarnel;

/// <summary>What can be done with another player, beside his name or portrait.</summary>
public sealed partial class GameDialogRemoteUserMenu : RemotePlayerMenu
{
    public const string k_dialogName = "RemoteUserMenu";

    static readonly Vector3 FRAME_TIP_PLACE = new(-510, -110, 0);

    sealed class Shared
    {
        public GameDialogRemoteUserMenu? myInstance;
        public Action<string>? onBlockClick;
        /// <summary>
        /// OpenDialog carries only the player's info, so Open leaves this here for ShowLikes to
        /// pick up.
        /// </summary>
        public bool m_showLike = true;
    }

    public Label? likeTwiceLabel, townsfolkNote;
    public Button? buttonLike, buttonBlock, buttonInvite;
    public Picture? portrait, frame;
    public Button? likedToday, buttonHasBlocked;        // stand in for the buttons that have done their work
    public Node? likeTrans;
    public Grid? btnsGrid;
    public Vector3 remoteUserMenuPosition = new(-295, 230, 0);

    /// <summary>
    /// Looked up in World at each use instead of being held in a static field.
    /// </summary>
    static Shared S => World.State<Shared>();

    /// <summary>Tells whom the player has blocked.</summary>
    public static event Action<string>? onBlockClick { add => S.onBlockClick += value; remove => S.onBlockClick -= value; }

    public static void Open(RemoteUserMenuInfo rInfo, bool showLike)
    {
        // Has to be set before the dialog opens, because filling it reads the value.
        S.m_showLike = showLike;
        Close();
        GameUI.OpenDialog(k_dialogName, rInfo);
    }

    public static void Close()
    {
        // With no menu, or one that is not active in the scene, this does nothing, so it can be
        // called without asking first.
        if (S.myInstance.OrNone() is { Node.ActiveInScene: true }) GameUI.CloseDialog(k_dialogName);
    }

    protected override void Fill(RemoteUserMenuInfo info)
    {
        PlayerMgr.Instance.GetInfoById(info.UserId, true);      // what is written to him is kept under his name
        SetPopPosition(remoteUserMenuPosition);
        likeTwiceLabel.Write(info.UserBeLiked.ToString());
        if (frame != null) UIUtility.SetImage(frame, info.UserFrame, "missing_texture");
        if (portrait != null) UIUtility.SetImage(portrait, info.UserPortrait, "missing_texture");
        ShowOppositeBtns(buttonHasBlocked, buttonBlock, PlayerMgr.Instance.HasBlocked(info.UserId));
        ShowLikes(info);
        townsfolkNote.Show(PlayerMgr.IsTownsfolk(info.UserFrame));
        if (info.DisableInspect) buttonInspect?.Enabled = false;
        // Comes last, when the buttons have been shown or hidden, as the grid has to be laid out
        // for those that remain.
        btnsGrid?.Reposition();
    }

    protected override void Leave() => Close();

    protected override void OnCreated() => S.myInstance = this;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buttonBlock?.OnClick.Add(OnBtnBlock);
        buttonLike?.OnClick.Add(OnBtnLike);
        buttonInvite?.OnClick.Add(OnBtnInviteClick);
        frame?.Node.GetOrAdd<Trigger>().WhileHeld(OnFramePress, OnFrameRelease);
    }

    /// <summary>An invitation names the player's alliance as it is now.</summary>
    protected override void OnEnabled()
    {
        var hasAlliance = !string.IsNullOrEmpty(PlayerMgr.GetLocalPlayer()?.allianceName);
        buttonInvite?.Enabled = hasAlliance;
        // OnBtnInviteClick needs the alliance's own record and its type, and reports a failure
        // without them, so they are asked for as soon as the menu shows.
        if (hasAlliance) AllianceMessage.SendAllianceInfoReq();
    }

    protected override void OnDestroyed()
    {
        // A newer menu may have registered itself before this one is destroyed; its entry must not
        // be wiped.
        if (S.myInstance == this) S.myInstance = null;
    }

    void ShowLikes(RemoteUserMenuInfo info)
    {
        var showLike = S.m_showLike;
        likeTrans.Show(showLike);
        if (showLike) ShowOppositeBtns(likedToday, buttonLike, PlayerMgr.Instance.HasLiked(info.UserId));
        else
        {
            // ShowOppositeBtns would leave one of the two visible whatever the condition, so both
            // are hidden by hand.
            buttonLike.Show(false);
            likedToday.Show(false);
        }
    }

    /// <summary>
    /// Exactly one of the pair is visible afterwards: for a blocked player buttonHasBlocked shows
    /// and buttonBlock does not. The later calls after a block or a like pass true to swap them.
    /// </summary>
    static void ShowOppositeBtns(Button? show, Button? notShow, bool condition)
    {
        show.Show(condition);
        notShow.Show(!condition);
    }
}
