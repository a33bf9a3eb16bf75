/*
 * Writes name, picture, stars and level into one selectable entry, each through its own setter.
 */
namespace Quarnel;

/// <summary>One entry where the player picks a hero.</summary>
public sealed class SelectorHeroItem : Component
{
    public Label? labelName, labelLevel;
    public Picture? image;
    public Node? highlight;
    public StarRating? stars;
    public int itemId;

    public int ItemId { get => itemId; set => itemId = value; }

    /// <summary>An entry that is no hero.</summary>
    public void SetSpecial(string nameTag, string imageName)
    {
        SetNameTag(nameTag);
        SetImage(imageName);
        // Zero blanks both parts, so an entry that showed a hero before keeps neither its stars
        // nor its level.
        SetStars(0);
        SetLevel(0);
    }

    public void SetNameTag(string nameTag) => UIUtility.SetLocal(labelName, nameTag);

    public void SetImage(string imageName)
    {
        if (image != null) image.MainTexture = UIUtility.GetUITexture(imageName);
    }

    public void SetStars(int count) => stars.OrNone()?.SetStars(count);

    public void SetLevel(int level)
    {
        // Levels below 1 leave the label empty instead of showing 0.
        if (labelLevel != null) labelLevel.Text = level < 1 ? "" : level.ToString();
    }

    public void ShowHighlight(bool show)
    {
        highlight.Show(show);
    }

    public void SetHero(Hero hero) { }
}
