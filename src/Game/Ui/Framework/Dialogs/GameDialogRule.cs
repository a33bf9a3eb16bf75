/*
 * Shows a title and a text from a UIRuleInfo and offers a help page if there is an address for it.
 * While enabled it listens for the start of a screen switch, which closes it just as its buttons
 * do.
 */
namespace Quarnel;

/// <summary>The rules of a feature, with a way to its help page. A switch of screens closes it.</summary>
public sealed class GameDialogRule : Component, IGameDialog<UIRuleInfo>
{
    public Label? labelTitle, labelContent;
    public ScrollView? scrollView;
    public Button? buttonConfirm, buttonClose, buttonQAUrl;
    public Table? btnTable;

    string? m_QAUrl;

    public void OnOpen(UIRuleInfo rule) => SetContent(rule);

    public void SetContent(UIRuleInfo ruleInfo)
    {
        if (labelContent is not null) labelContent.Text = TextOf(ruleInfo, ruleInfo.content) + Extra(ruleInfo.extraParms);
        if (labelTitle is not null) labelTitle.Text = TextOf(ruleInfo, ruleInfo.title);
        m_QAUrl = ruleInfo.QAUrl;
        // Shown or hidden before the table is laid out, so that Reposition works with the buttons
        // that are really there.
        if (buttonQAUrl is not null) buttonQAUrl.Node.Active = !string.IsNullOrEmpty(m_QAUrl);
        btnTable?.Reposition();
        // The text is new, so the view must not keep the scroll position of the one before.
        scrollView?.ResetPosition();
    }

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(HandleBtnCloseClick);
        buttonConfirm?.OnClick.Add(HandleBtnCloseClick);
        buttonQAUrl?.OnClick.Add(HandleBtnQAUrlClick);
    }

    /// <summary>
    /// The event is static and would hold on to this component, so OnDisabled takes the handler off
    /// again.
    /// </summary>
    protected override void OnEnabled() => GameUI.OnScreenSwitchBegin += HandleOnScreenSwitchBegin;

    protected override void OnDisabled()
    {
        m_QAUrl = null;
        GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;
    }

    static string TextOf(UIRuleInfo rule, string text) => rule.needLoc ? UIUtility.GetLocal(text) : text;

    /// <summary>
    /// Needs a key and at least one value: ["KEY", "3"] puts "3" into the localized text of KEY,
    /// while null or ["KEY"] adds nothing.
    /// </summary>
    static string Extra(string[]? parms) =>
        parms is [var format, _, ..] ? UIUtility.Format(UIUtility.GetLocal(format), [.. parms.Skip(1)]) : "";

    static void HandleBtnCloseClick() => GameUI.CloseDialog("Rule");

    static void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen) => HandleBtnCloseClick();

    void HandleBtnQAUrlClick()
    {
        if (!string.IsNullOrEmpty(m_QAUrl)) WebUtility.LoadURL(m_QAUrl);
    }
}
