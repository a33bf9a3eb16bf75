/*
 * Loads survey and rating rows from two spreadsheets and shows one at a time as a yes/no prompt,
 * whose answer comes back through a close handler. Initialize has to run first, because both lists
 * start empty and a request then finds nothing. A request stores the chosen row in a field so that
 * its close handler can tell what was asked. Accepting a survey opens its page, shows a message
 * and raises a game event; accepting a rating opens the store link.
 */
namespace Quarnel;

/// <summary>Asks the player out of the game: to a survey that a quest wants, or to rate the game.</summary>
public sealed class QuestionnaireMgr : Component
{
    sealed class Shared { public QuestionnaireMgr? s_instance; }
    static Shared S => World.State<Shared>();

    const string k_surveyFileName = "SurveyInfo", k_surveyTabName = "Survey", k_rateGameFileName = "RateGameInfo", k_rateGameTabName = "Rate Game Android";

    List<SurveyInfo> m_surveyInfos = [];
    List<RateGameInfo> m_rateGameInfos = [];
    SurveyInfo? m_currentSurveyInfo;
    RateGameInfo? m_currentRateGameInfo;

    /// <summary>
    /// The first access builds the component on a kept node. It is parented to the game core only
    /// if the core exists at that moment, and nothing here attaches it later.
    /// </summary>
    public static QuestionnaireMgr Instance
    {
        get
        {
            if (S.s_instance.OrNone() is { } known) return known;
            var node = Node.Kept("QuestionnaireMgr");
            if (GameCore.Instance.OrNone() is { } core) node.SetParent(core.Node, keepWorld: false);
            S.s_instance = node.Add<QuestionnaireMgr>();
            return S.s_instance;
        }
    }

    /// <summary>Lights the badge of the survey button.</summary>
    public bool HasNoficiation { get; set; }

    public bool IsRateGameActive => m_currentRateGameInfo is not null;
    public bool RateGameAccepted { get; set; }

    public void Initialize()
    {
        var surveys = new Spreadsheet(k_surveyFileName);
        m_surveyInfos = [.. surveys.RowsIn(k_surveyTabName).Select(row =>
        {
            var info = new SurveyInfo();
            info.LoadFrom(surveys, k_surveyTabName, row);
            return info;
        })];
        var ratings = new Spreadsheet(k_rateGameFileName);
        m_rateGameInfos = [.. ratings.RowsIn(k_rateGameTabName).Select(row =>
        {
            var info = new RateGameInfo();
            info.LoadFrom(ratings, k_rateGameTabName, row);
            return info;
        })];
    }

    /// <summary>The first survey that a quest in progress wants.</summary>
    public SurveyInfo? GetActiveInfo() => m_surveyInfos.Find(static survey => QuestMgr.Instance.IsQuestionnaireMissionActive(survey.SurveyId));

    /// <summary>
    /// Opening the request clears the badge even if no survey is active, in which case no prompt
    /// appears.
    /// </summary>
    public void OnOpenRequest()
    {
        HasNoficiation = false;
        m_currentSurveyInfo = GetActiveInfo();
        if (m_currentSurveyInfo is { } survey)
            GameUI.Prompt(UIUtility.GetLocal(survey.DescriptionTextTag), UIUtility.GetLocal(survey.TitleTextTag), OnSurveyDialogClose,
                UIUtility.GetLocal(survey.ButtonYesTag), UIUtility.GetLocal(survey.ButtonNoTag), blur: true);
    }

    public void RequestRateGame(string inRateGameId)
    {
        // Cleared before the early returns, so a disabled or unknown request cannot leave an
        // earlier yes standing.
        RateGameAccepted = false;
        if (!GameCore.Configuration.GetBool("EnableRateGame", true)) return;
        m_currentRateGameInfo = m_rateGameInfos.Find(row => row.RateGameId == inRateGameId);
        if (m_currentRateGameInfo is not { } info)
        {
            Log.Error($"QuestionnaireMgr - request rate game invalid: {inRateGameId}");
            return;
        }
        GameUI.Prompt(UIUtility.GetLocal(info.DescriptionTextTag), UIUtility.GetLocal(info.TitleTextTag), OnRateGameDialogClose,
            UIUtility.GetLocal(info.ButtonYesTag), UIUtility.GetLocal(info.ButtonNoTag), blur: true, useGrayNo: true);
    }

    /// <summary>
    /// A non-empty configured link wins; otherwise the link is built from the app's own identifier.
    /// </summary>
    static string GetRateLink() => GameCore.Configuration.Get("RateLink_Android", "") is { Length: > 0 } link ? link : $"market://details?id={App.Identifier}";

    void OnSurveyDialogClose(bool accept)
    {
        if (m_currentSurveyInfo is not { } survey) return;
        if (!accept)
        {
            Tell(survey, survey.DeclinedTextTag);
            return;
        }
        // LoadURL's result picks the text: the accepted one if it returns true, the error one if
        // not.
        Tell(survey, WebUtility.LoadURL(survey.URL, tells: false) ? survey.AcceptedTextTag : survey.ErrorTextTag);
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_QUESTIONNAIRE, new(survey.SurveyId));
        GameUI.Common.OrNone()?.EnableQuestionnaire(true);
    }

    void OnRateGameDialogClose(bool accept)
    {
        // Cleared on yes and no alike, because IsRateGameActive reads this field and would
        // otherwise stay true after the prompt has closed.
        m_currentRateGameInfo = null;
        RateGameAccepted = accept;
        if (accept) WebUtility.LoadURL(GetRateLink());
    }

    static void Tell(SurveyInfo survey, string text) =>
        GameUI.MessageBox(UIUtility.GetLocal(text), UIUtility.GetLocal(survey.TitleTextTag), UIUtility.GetLocal("OKAY"), blur: true);
}
