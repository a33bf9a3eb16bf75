/*
 * Shows the boss who waits next and the gem price for going on. OnOpen passes the provider to
 * SetContent, which fills the preview, the price and the button; a click on the button opens the
 * gem prompt, which is handed the refresh request to send.
 */
namespace Quarnel;

/// <summary>Between two rounds of floors: who waits next, and whether the player wants to climb on.</summary>
public sealed class GameDialogSpecialChallengeRefresh : Component, IGameDialog<IBattleSpecialChallengeSetupProvider>
{
    public Button challengeAgain = null!, closeBtn = null!;
    public Label price = null!;
    public Picture? previewTexture;

    UI3DHeroAlone? m_3dPreview;
    IBattleSpecialChallengeSetupProvider? m_infoProvider;

    public void OnOpen(IBattleSpecialChallengeSetupProvider info)
    {
        m_infoProvider = info;
        SetContent(m_infoProvider);
    }

    protected override void OnCreated()
    {
        challengeAgain.OnClick.Add(AskForRefresh);
        closeBtn.OnClick.Add(static () => GameUI.CloseDialog("SpecialChallengeRefresh"));
    }

    void SetContent(IBattleSpecialChallengeSetupProvider stair)
    {
        // Made once and kept, so opening the dialog again only changes the model.
        if (m_3dPreview == null && previewTexture != null)
        {
            m_3dPreview = Node.Add<UI3DHeroAlone>();
            m_3dPreview.Init(previewTexture);
        }
        if (stair.GetCampaignInfo()?.armyHeros.Find(static enemy => enemy.isBoss) is { } boss) m_3dPreview?.Setup(boss.model);
        // Without a local player the comparison with null is false, so the price shows as lacking
        // and the button is off. Exactly enough gems will do.
        var canPay = PlayerMgr.GetLocalPlayer()?.gemCurrency >= stair.RefreshGemCount;
        price.Text = $"{stair.RefreshGemCount}";
        price.Color = canPay ? UIUtility.WHITE : UIUtility.LACKING;
        challengeAgain.Enabled = canPay;
    }

    void AskForRefresh() => GameUI.PromptGemCost("SPECIALCHALLENGE_REFRESH_TITLE", "SPECIALCHALLENGE_REFRESH_CONTENT",
        m_infoProvider?.RefreshGemCount ?? 0, UIUtility.GetGemIcon(), static () => QNetworkClient.Ask(MessageId.MSG_SPECIAL_CHALLENGE_REFRESH_REQ, null, MessageId.MSG_SPECIAL_CHALLENGE_REFRESH_RSP), needLoc: true);
}
