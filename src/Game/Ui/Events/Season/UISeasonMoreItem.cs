/*
 * Draws one task of a season's mission, with its text, stars and points. OnCreated sets the texts
 * that are the same for all tasks, SetInfo fills in the rest, and a click hands the stored task id
 * to the enclosing dialog.
 */
namespace Quarnel;

/// <summary>A season's task.</summary>
public sealed class UISeasonMoreItem : Component
{
    public Label labelDesc = null!, activeness = null!, claimedLabel = null!, tutorialBtnLabel = null!;
    public Button tutorialBtn = null!;
    public StarRating stars = null!;

    string m_id = "";

    public void SetInfo(SeasonEventMoreInfo info)
    {
        var task = info.detailInfo;
        m_id = task.id;
        // A task that can be claimed but has not been shows neither this button nor the finished
        // label.
        tutorialBtn.Show(!info.canClaim && !info.claimed);
        claimedLabel.Show(info.claimed);
        stars.SetStars(task.starCount);
        activeness.Text = $"{task.activeness}{UIUtility.GetLocal("PURCHASE/SEASON_POINT")}";
        labelDesc.Text = Describe(task, info.myProgress);
    }

    protected override void OnCreated()
    {
        tutorialBtnLabel.Text = UIUtility.GetLocal("PURCHASE/GO_FINISH");
        claimedLabel.Text = UIUtility.GetLocal("PURCHASE/ALREADY_FINISHED");
        tutorialBtn.OnClick.Add(HandleOnTutorialBtnClick);
    }

    /// <summary>The last character of a campaign task's id is its chapter.</summary>
    static string Describe(ResSeasonEventInfo task, int progress)
    {
        var words = UIUtility.GetLocal(task.claimDesc);
        // An empty conditionId has no last character, so the text gets an empty string. Returning
        // here also keeps the progress count off campaign tasks.
        if (task.condition == GameEventType.GAME_EVENT_TYPE_CAMPAIGN) return UIUtility.Format(words, task.conditionId is [.., var chapter] ? chapter : "");
        // Progress 2 of 5 adds (2/5); a count of 1 or less adds nothing.
        return task.conditionCount > 1 ? $"{words} ({progress}/{task.conditionCount})" : words;
    }

    void HandleOnTutorialBtnClick()
    {
        // The id is empty until SetInfo has run, and a click before that does nothing.
        if (m_id != "") Node.GetUp<GameDialogSeasonEvent>()?.OnEventItemShowClick(m_id);
    }
}
