using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>One line of the chat. A window fills its rows again and again with other messages.</summary>
public sealed partial class UIChatMessage : Component
{
    const int HEADER = 760, BODY = 850;

    /// <summary>In the narrow panel beside a broadcast.</summary>
    const int MINI_HEADER = 420, MINI_BODY = 500;

    /// <summary>A text without a portrait has its place too: so all bubbles begin at one edge.</summary>
    const int PORTRAIT = 104, MINI_PORTRAIT = 97;

    const float WORD_GAP = 14, SIDE_MARGIN = -15, ONE_LINE_BOTTOM = -47, ONE_LINE = 60, QUIET_AGE = 60;

    public Label? labelHeader, labelMsg, labelTime;
    public Widget? spacing;
    public Node? rootReplay, rootBlessing;
    public Button? iconTranslate;
    public Picture? playerIcon, portraitFrame;
    public Sprite? background;

    /// <summary>Sender and text stand in one line, as long as it has to be.</summary>
    public bool adjustReplayIcon;
    public bool bgAnchorInvoke;

    /// <summary>Of a private conversation.</summary>
    public bool isPrivate;

    /// <summary>The battle that has answered this call for help.</summary>
    public ChatMsg? innerMsg;

    string[]? m_parameters;
    string m_text = "";
    int m_filling;

    public ChatMsg? Msg { get; private set; }
    public ChatMessageType MsgType { get; private set; }

    public bool IsAlliance => Msg?.source == MessageSource.Alliance;

    public bool IsReplay => MsgType is ChatMessageType.Replay or ChatMessageType.DailyChallengeReplay or ChatMessageType.InstantReplay or ChatMessageType.SpecialChallenge;

    public bool DisplaySystem => MsgType == ChatMessageType.AllianceInvite;

    public bool CanTranslate => Msg is { IsSelf: false }
        && (MsgType == ChatMessageType.Recruit || MsgType == ChatMessageType.Normal && Msg.msg.StartsWith(PlayerText.TYPED, StringComparison.Ordinal))
        && GameCore.Configuration.GetBool("GoogleTransEnable", false);

    /// <param name="isMini">In the narrow panel beside a broadcast.</param>
    /// <param name="isBottom">In the strip that announces new messages.</param>
    /// <returns>What the new message does to the rows of its window.</returns>
    public ChatMessageDecorator? SetMessage(ChatMsg? msg, float now, bool isMini, bool isBottom)
    {
        StartAfresh();
        Msg = msg;
        if (msg is null)
        {
            MsgType = ChatMessageType.Normal;
            return null;
        }
        m_parameters = Parse(msg, out var type, out var text, out var decorator, this);
        MsgType = type;
        m_text = text ?? "";
        ResetHeader();
        labelMsg?.Text = m_text;
        if (!isBottom && playerIcon != null && portraitFrame != null) SetPortrait(msg, isMini);
        UpdateTime(now);
        rootReplay.Show(IsReplay);
        rootBlessing.Show(type == ChatMessageType.BlessingDonate);
        PrepareTranslation();
        return decorator;
    }

    /// <summary>The age, once it is worth telling. A sender's name may have come meanwhile.</summary>
    public void UpdateTime(float now)
    {
        if (Msg is not { } msg) return;
        if (ChatMgr.Instance.TryRefillSenderInfo(msg)) ResetHeader();
        if (labelTime == null) return;
        var age = now - msg.time;
        labelTime.Text = age > QUIET_AGE ? UIUtility.Format(UIUtility.GetLocal("CHAT_ELAPSED_TIME"), QUtility.GetFriendlyTimeString(age, true)) : "";
    }

    public void ResetHeader()
    {
        if (labelHeader == null || Msg is not { } msg) return;
        labelHeader.Text = DisplaySystem ? UIUtility.GetLocal("CHAT_SENDER_HEADER_100") : GetHeader(msg, msg.source != MessageSource.Alliance);
    }

    /// <summary>Goes after a while, and takes some time for it.</summary>
    public void FadeOut(float delayTime, float fadeOutTime) => Node.GetOrAdd<UIChatMessageFadeout>().Init(delayTime, fadeOutTime);

    protected override void OnCreated()
    {
        if (labelMsg == null) labelMsg = Node.Get<Label>();
        if (adjustReplayIcon && labelMsg != null && labelHeader != null) labelMsg.Anchors.Left.Set(labelHeader.Node, 1, WORD_GAP);
    }

    /// <summary>Nothing of the last message may show in the next.</summary>
    void StartAfresh()
    {
        m_filling++;
        innerMsg = null;
        isPrivate = false;
        Node.Get<UIChatMessageFadeout>()?.Forget();
    }

    void SetPortrait(ChatMsg msg, bool isMini)
    {
        var isShown = msg.ShowPortraitAndFrame;
        playerIcon!.Node.Active = isShown;
        portraitFrame!.Node.Active = isShown;
        if (isShown) ShowPortrait(msg);
        labelHeader?.Touchable = !msg.special && !msg.IsSelf;       // he has a menu
        SetWidths(isShown, isMini);
        if (background != null)
        {
            background.Anchors.Left.Set(isShown ? portraitFrame.Node : labelMsg?.Node, 0, SIDE_MARGIN);
            if (isShown) background.Anchors.Bottom.Offset = labelMsg is { } text && text.PrintedSize.Y < ONE_LINE ? ONE_LINE_BOTTOM : SIDE_MARGIN;
            else background.Anchors.Bottom.Offset = SIDE_MARGIN;
            RefreshBackground(bgAnchorInvoke);
        }
        if (spacing == null) return;
        spacing.Anchors.Left.Set(isShown ? portraitFrame.Node : labelHeader?.Node, 0, 0);
        spacing.UpdateAnchors();
    }

    void SetWidths(bool hasPortrait, bool isMini)
    {
        var more = hasPortrait ? 0 : isMini ? MINI_PORTRAIT : PORTRAIT;
        labelHeader?.Width = (isMini ? MINI_HEADER : HEADER) + more;
        labelMsg?.Width = (isMini ? MINI_BODY : BODY) + more;
    }

    void ShowPortrait(ChatMsg msg)
    {
        var known = string.IsNullOrEmpty(msg.sender) ? PlayerMgr.GetLocalPlayer()?.idNameMapping : PlayerMgr.Instance.GetInfoById(msg.sender, true);
        if (string.IsNullOrEmpty(known?.portrait)) return;
        if (string.IsNullOrEmpty(known.portraitFrame)) known.portraitFrame = PlayerMgr.DEFAULT_FRAME_ICON;
        UIUtility.SetTexture(playerIcon, known.portrait, UIUtility.ICON_UNKNOWN);
        UIUtility.SetTexture(portraitFrame, known.portraitFrame, UIUtility.ICON_UNKNOWN);
    }

    void RefreshBackground(bool isDeferred)
    {
        if (isDeferred) Call(nameof(ResetAndUpdateAnchors));
        else ResetAndUpdateAnchors();
    }

    void ResetAndUpdateAnchors() => background.OrNone()?.UpdateAnchors();
}
