/*
 * Adds two more rows of stars and a delayed second burst to the plain presentation. Enabling plays
 * the base light and schedules PlaySecondFx after secondFxTime seconds; the base class cancels
 * that call if the page is disabled sooner.
 */
namespace Quarnel;

/// <summary>Presents a unit of the highest rarity: with its stars overhead, and a second burst of light.</summary>
public sealed class UIHeroSummonedEX : UIHeroSummoned
{
    const int DEPTH_AFTER_LESSON = 62, DEPTH_BEFORE_LESSON = 83;

    public StarRating? starsTitle, starsFx;
    public Node? secondFxPos;
    public string secondFxStr = "", secondFxSoundStr = "";
    public float secondFxTime = 3.3f;
    public Panel? tutorialRarityPanel;

    public override void SetInfo(UIHeroSummonedInfo info)
    {
        base.SetInfo(info);
        starsTitle?.SetStars(info.star);
        starsFx?.SetStars(info.star);
        // Looked up for each unit, so a lesson completed in between lowers the depth from 83 to 62
        // at the next one.
        tutorialRarityPanel?.Depth = TutorialMgr.Instance.IsLessonCompleted("Campaign5Heroes") ? DEPTH_AFTER_LESSON : DEPTH_BEFORE_LESSON;
    }

    protected override void OnEnableFxPlay()
    {
        base.OnEnableFxPlay();
        Call(nameof(PlaySecondFx), secondFxTime);
    }

    void PlaySecondFx() => UIUtility.PlayUIFX(secondFxStr, secondFxSoundStr, secondFxPos);
}
