/*
 * Fills one line from a ResCreditInfo and reports its height, which CreditMoveAuto uses to stack
 * the lines.
 */
namespace Quarnel;

/// <summary>One line of the credits: an opening, an entry with its people, or an ending.</summary>
public sealed class UICreditItem : Component
{
    public Label beginLabel = null!, titleLabel = null!, teamLabel = null!, endLanbel = null!;
    public float maginY = 20;

    /// <summary>
    /// Only live labels count, so SetContent has to run first: a title of 30 and a team of 50 with
    /// maginY 20 give 100.
    /// </summary>
    public float GetHeight => new[] { beginLabel, titleLabel, teamLabel, endLanbel }.Where(static label => label.IsLive).Sum(static label => label.Height) + maginY;

    public bool SetContent(ResCreditInfo? detailInfo)
    {
        // Null leaves the labels as they were.
        if (detailInfo is null) return false;
        beginLabel.Show(detailInfo.isBegin);
        endLanbel.Show(detailInfo.isEnd);
        titleLabel.Show(detailInfo.isNormal);
        teamLabel.Show(detailInfo.isNormal);
        var title = UIUtility.GetLocal(detailInfo.itemTitle);
        if (detailInfo.isBegin) beginLabel.Text = title;
        else if (detailInfo.isEnd) endLanbel.Text = title;
        else
        {
            titleLabel.Text = title;
            teamLabel.Text = detailInfo.itemTeam;
        }
        return true;
    }
}
