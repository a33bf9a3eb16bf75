/*
 * Shows one blessing, takes gifts for it, and lets the player request essence or activate it.
 * SetContent and UpdateBlessingInfo both lead to SetBlessingInfo, which redraws everything and
 * lets ShowOperation choose the state and start a countdown if one is due. OnFrame drives that
 * countdown through UpdateTime, which fetches the blessing again at zero and so chooses the state
 * anew. The buttons only call the provider; new figures come back through UpdateBlessingInfo.
 */
namespace Quarnel;

public enum UIEssenceOpType { request, activate, inWork }

/// <summary>One blessing: gifts raise it, and enough essence sets it to work for a while.</summary>
public sealed class UIBlessingSelectedView : Component
{
    public Picture? blessingIcon, blessingSmallIcon;
    public Label? blessingName, buffDesc, essenceValue, keepTime, level, donateTitle, nextLevelBuff, upgradeValue;
    public Slider? upgradeProgress, donateUpgradeProgress;
    public Button? btnContribute, btnRequest, btnBack, btnOK;
    public Node? maxLevelNotice, requestTran, activateTran, inWorkTran, DonateView;

    UIEssenceOpType m_opType;
    UIAllianceBlessingInfo? m_blessingInfo;
    IAllianceBlessingInfoProvider? m_infoProvider;
    GameTimer? m_timer;
    int donateValue;

    public void SetContent(UIAllianceBlessingInfo info, IAllianceBlessingInfoProvider? provider)
    {
        // The provider must be stored first, because ShowOperation reads requestCD from it.
        m_infoProvider = provider;
        SetBlessingInfo(info);
    }

    public void UpdateBlessingInfo(UIAllianceBlessingInfo info)
    {
        // The parent view passes on updates for any blessing, so those for another one are
        // dropped, as they all are after OnDisabled.
        if (info.blessingId == m_blessingInfo?.blessingId) SetBlessingInfo(info);
    }

    /// <summary>One of the amounts has been chosen.</summary>
    public void OnToggleSelected()
    {
        // A toggle without an amount leaves the last choice standing; text that is not a number
        // gives 0.
        if (UiInput.CurrentToggle?.Node.Get<UIGameSettingHelper>()?.gameSettingMsg is { Length: > 0 } amount) donateValue = Numbers.Int(amount) ?? 0;
    }

    protected override void OnCreated()
    {
        btnContribute?.OnClick.Add(() => DonateView.Show(true));
        btnBack?.OnClick.Add(() => DonateView.Show(false));
        btnRequest?.OnClick.Add(HandleRequest);
        btnOK?.OnClick.Add(Donate);
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        DonateView.Show(false);
        m_blessingInfo = null;
        m_infoProvider = null;
        m_timer = null;
    }

    void SetBlessingInfo(UIAllianceBlessingInfo info)
    {
        m_blessingInfo = info;
        UIUtility.SetTexture(blessingIcon, info.blessingIcon, "missing_texture");
        UIUtility.SetTexture(blessingSmallIcon, info.smallIcon, "missing_texture");
        blessingName.Write(info.BlessingNameStr);
        level.Write(UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level);
        nextLevelBuff.Write(info.NextLevelEffectStr);
        buffDesc.Write(info.BlessDescStr);
        upgradeValue.Write($"{info.curDonateCount}/{info.requireDonateCount}");
        donateTitle.Write($"{info.BlessingNameStr}UPGRADE");
        essenceValue.Write($"{info.essencesCount}/{info.activateCost}");
        ShowProgress(info);
        ShowOperation(info);
    }

    void ShowProgress(UIAllianceBlessingInfo info)
    {
        // No further gifts required marks the highest level, and also keeps the division below
        // away from zero.
        var isHighest = info.requireDonateCount < 1;
        var progress = isHighest ? 0 : (float)info.curDonateCount / info.requireDonateCount;
        maxLevelNotice.Show(isHighest);
        btnContribute?.Enabled = !isHighest;
        upgradeProgress?.Value = progress;
        donateUpgradeProgress?.Value = progress;
    }

    void ShowOperation(UIAllianceBlessingInfo info)
    {
        // A running buff wins over everything, then enough essence. With a cost of 50, 50 essences
        // give activate and 49 give request.
        m_opType = UIEssenceOpType.request;
        if (info.blessingBuffKeepTime >= 1) m_opType = UIEssenceOpType.inWork;
        else if (info.essencesCount >= info.activateCost) m_opType = UIEssenceOpType.activate;
        var seconds = m_opType switch
        {
            UIEssenceOpType.inWork => info.blessingBuffKeepTime,
            UIEssenceOpType.request => m_infoProvider?.requestCD ?? 0,
            _ => 0,
        };
        // Only a running buff or a request still on cooldown needs a countdown; replacing the
        // timer here also drops the one of the blessing shown before.
        m_timer = seconds > 0 ? new(seconds, 1) : null;

        var canRequest = m_opType == UIEssenceOpType.request && m_timer is null;
        requestTran.Show(canRequest);
        activateTran.Show(m_opType == UIEssenceOpType.activate);
        inWorkTran.Show(m_opType == UIEssenceOpType.inWork);
        keepTime.Show(m_timer is not null);
        // One button serves both request and activate, so it is off only while the buff runs or
        // the cooldown lasts.
        btnRequest?.Enabled = canRequest || m_opType == UIEssenceOpType.activate;
        UpdateTime();
    }

    void UpdateTime()
    {
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        var remaining = m_timer.Remaining;
        keepTime.Write(QUtility.GetFriendlyTimeString(remaining));
        if (remaining > 0) return;
        // Cleared before the refresh, since SetBlessingInfo may start a new timer that must
        // survive. The blessing is not null here: a timer starts only after it is set, and
        // OnDisabled clears both.
        m_timer = null;
        if (m_infoProvider?.GetBlessingInfo(m_blessingInfo!.blessingId) is { } now) SetBlessingInfo(now);
    }

    void HandleRequest()
    {
        if (m_blessingInfo is not { } info || m_infoProvider is not { } provider) return;
        if (m_opType == UIEssenceOpType.request) provider.RequestEssence(info.blessingId);
        else if (m_opType == UIEssenceOpType.activate) provider.ActivateBlessing(info.blessingId);
    }

    void Donate()
    {
        // The panel stays open when the provider turns the gift down, so the player can choose
        // again.
        if (m_blessingInfo is { } info && m_infoProvider?.DonateBlessing(info.blessingId, donateValue) == true) DonateView.Show(false);
    }
}
