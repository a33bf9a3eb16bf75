/*
 * Writes one text, translated first if needLoc is set; the overload with a count sets the stars
 * and then does the same.
 */
namespace Quarnel;

/// <summary>A line of text, with stars if asked.</summary>
public sealed class UIPopResTips : UIPopBasePanel
{
    public Label? labelInfo;
    public StarRating? stars;

    public void SetInfo(UIResTipsInfo? detail)
    {
        if (detail is not null) labelInfo.Write(detail.needLoc ? UIUtility.GetLocal(detail.desc) : detail.desc);
    }

    public void SetInfo(UIResTipsInfo? detail, int starCount)
    {
        if (detail is null) return;
        stars.OrNone()?.SetStars(starCount);
        SetInfo(detail);
    }
}
