/*
 * Fills a panel with a player's data and keeps the rank as a supporter up to date. SetInfo writes
 * the texts, bar and pictures and ends in ShowVip, which also subscribes to the local player's
 * events through ListenTo if ranks are enabled and the label exists. From then on the two handlers
 * refresh the gift tip and the rank's text, until the component is destroyed.
 */
namespace Quarnel;

/// <summary>A player in short: name, level, experience, portrait and rank as a supporter.</summary>
public partial class UIPlayerInfoPanel : Component
{
    static readonly Vector4 DARK = new(0.86f, 0.84f, 0.8f, 1);

    public Label? labelName, labelLevel;
    public Label? labelVipLevel;
    public Node? vipTip;                    // a gift waits
    public Slider? meterExp;
    public Node? playerIcon;
    public Picture? playerFrameIcon;
    public float xpMin, xpMax = 1;          // of the bar, for an empty and a full level
    public Node? rootPlayerIcon;
    public Picture? rootPlayerFrame;
    public Node? newStarUnlockRoot, noStarUnlockRoot;
    public Label? labelAddExp, labelUnlockStars;

    /// <summary>
    /// Remembered so that ListenTo can take its handlers off the same player again.
    /// </summary>
    Player? m_listenedTo;
    Gradient? m_gradient;                   // as the layout has it

    public void SetInfo(UIPlayerInfo? info)
    {
        if (info is null) return;
        // Both labels belong to a battle's report and stay hidden until ShowPlayerAddEXP brings
        // them back.
        labelAddExp.Show(false);
        labelUnlockStars.Show(false);
        labelName.Write(info.name);
        labelLevel.Write(info.level.ToString());
        // A total of 0 gives no share to show, so the bar then keeps its last value.
        if (info.expTotal > 0) ShowExperience((float)info.expCurrent / info.expTotal);
        if (playerIcon != null) UIUtility.SetImage(playerIcon, info.icon, placeholderAutoReplacement: true);
        if (playerFrameIcon != null) UIUtility.SetTexture(playerFrameIcon, info.frameIcon, placeholderAutoReplacement: true);
        ShowVip(info.userVip);
    }

    public void SetInfo(UIPlayerInfo? info, bool newStarUnlock)
    {
        SetInfo(info);
        newStarUnlockRoot.Show(newStarUnlock);
        noStarUnlockRoot.Show(false);
    }

    protected override void OnDestroyed() => ListenTo(null);

    void ShowExperience(float share)
    {
        // With xpMin 0.2 and xpMax 1, a level that is half done puts the bar at 0.6.
        if (meterExp != null) meterExp.Value = float.Lerp(xpMin, xpMax, share);
    }

    void ShowVip(int level)
    {
        if (labelVipLevel == null) return;
        labelVipLevel.Node.Active = VIPManager.Enable;
        labelVipLevel.Text = "";
        if (!VIPManager.Enable) return;
        labelVipLevel.Color = level < 1 ? DARK : Vector4.One;
        if (level >= 1 && labelVipLevel.Node.Get<Button>() is { } button) button.NormalColor = Vector4.One;
        // Must come before the next line, which takes the gradient off for ranks below 1; ??=
        // keeps the first one found for later calls.
        m_gradient ??= labelVipLevel.Gradient;
        labelVipLevel.Gradient = level >= 1 ? m_gradient : null;
        labelVipLevel.Node.Child("Texture").Show(level > 0);
        // The handler ignores its arguments, so the zeros only make it ask anew whether a gift
        // waits.
        OnActiveGiftTagChanged(0, 0);
        WriteVip(level);
        ListenTo(PlayerMgr.GetLocalPlayer());
    }

    void WriteVip(int level) => labelVipLevel.Write(level < 1 ? UIUtility.GetLocal("VIP/VIP_LIGHTUP") : UIUtility.GetLocal("VIP/VIP") + level);

    /// <summary>
    /// Lets go of the former player first, so repeated SetInfo calls leave one subscription. Null
    /// only lets go.
    /// </summary>
    void ListenTo(Player? player)
    {
        if (m_listenedTo is not null)
        {
            m_listenedTo.onActiveGiftTagChanged -= OnActiveGiftTagChanged;
            m_listenedTo.onUserVIPLevelChanged -= OnUserVIPLevelChanged;
        }
        m_listenedTo = player;
        if (player is null) return;
        player.onActiveGiftTagChanged += OnActiveGiftTagChanged;
        player.onUserVIPLevelChanged += OnUserVIPLevelChanged;
    }

    void OnActiveGiftTagChanged(int from, int to) =>
        vipTip.Show(VIPManager.GetClaimedVip() is { } gift && PlayerMgr.GetLocalPlayer() is { } player && !player.CheckVipGiftTag(gift.level));

    void OnUserVIPLevelChanged(int from, int to)
    {
        vipTip.Show(VIPManager.GetClaimedVip() is { } gift && to >= gift.level);
        WriteVip(to);
    }
}
