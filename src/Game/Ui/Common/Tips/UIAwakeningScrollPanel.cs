/*
 * Fills a scroll's tip from a detail object: two labels and two pictures, leaving labelCost as it
 * is.
 */
namespace Quarnel;

/// <summary>The tip of a scroll that awakens a hero.</summary>
public sealed class UIAwakeningScrollPanel : UIPopBasePanel
{
    public Node? iconScrollHero;
    public Label? labelName, labelCost, labelInfo;
    public Node? iconScrollFrame;

    public void SetInfo(UIAwakeningScrollDetail? detail)
    {
        // Without a detail the tip keeps what it showed before.
        if (detail is null) return;
        // The name is looked up as a key, the description below written unchanged.
        UIUtility.SetLocal(labelName, detail.name);
        labelInfo.Write(detail.desc);
        Picture(iconScrollHero, detail.iconHero);
        Picture(iconScrollFrame, detail.iconFrame);
    }
}

public sealed class UIAwakeningScrollDetail
{
    public string? id, name;                // a text's key
    public string? iconHero, iconFrame, desc;
}
