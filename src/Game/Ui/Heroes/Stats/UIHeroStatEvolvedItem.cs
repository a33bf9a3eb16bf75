/*
 * Writes one stat into a row whose template decides how much is split up. ShowValues puts each
 * value into its own label if there is one, or appends it to the name if needMerge is set, and
 * returns the text for the name's label. One SetInfo takes a current stat with its bonus and can
 * add a rating and a hint, the other takes an old and a new value and fits the width.
 */
namespace Quarnel;

/// <summary>A stat with its value and what comes on top, in labels of their own or as one text.</summary>
public sealed class UIHeroStatEvolvedItem : Component
{
    const string GAIN = "[04C335FF]";

    public Label? labelStat, labelValueOld, labelValueNew;
    public Table? table;
    public Node? ratingTexture;
    public Grid? grid;
    /// <summary>Values that have no label go behind the name.</summary>
    public bool needMerge;
    public bool isShrinkStat;
    public int shrinkWidth;

    UIHeroStatEntry? curStat;

    public void SetInfo(UIHeroStatEntry? stat, bool isShowRank, string newValueStr)
    {
        if (stat is null) return;
        curStat = stat;
        labelValueOld.Show(stat.value != "");
        labelStat.Write(ShowValues(stat.name, stat.value, stat.exValue ?? "", "{0}"));
        table?.Reposition();

        var isRated = isShowRank && stat.ratingIcon != "";
        if (isRated && ratingTexture != null) UIUtility.SetImage(ratingTexture, stat.ratingIcon);
        ratingTexture.Show(isRated);
        grid?.Reposition();
        // The trigger stays on a row that is filled again, so ShowHint reads the current stat and
        // shows nothing if there is no text.
        if (isRated || stat.hint != "") Node.GetOrAdd<Trigger>().WhileHeld(ShowHint, HideHint);
    }

    /// <param name="newValueStr">The format of the new value.</param>
    public void SetInfo(UIHeroStatChangedEntry? stat, string newValueStr)
    {
        if (stat is null) return;
        var before = UIUtility.FormatValueString(stat.oldValue, stat.valueType);
        var after = UIUtility.FormatValueString(stat.newValue, stat.valueType);
        var text = ShowValues(stat.name, before, after, newValueStr);
        if (labelStat != null) Fit(labelStat, text);
        table?.Reposition();
    }

    public void HideStatsExtra()
    {
        // Merged text cannot hide its gain, so it is written again without it. That needs curStat,
        // which only the UIHeroStatEntry form of SetInfo stores.
        if (!needMerge) labelValueNew.Show(false);
        else if (curStat is not null) labelStat.Write(Title(curStat.name) + curStat.value);
    }

    protected override void OnCreated() => table ??= Node.Get<Table>();

    void ShowHint()
    {
        var bars = ratingTexture is { ActiveInScene: true } ? UIUtility.GetLocal("STATS/RATING_DESC") : "";
        var hint = $"{curStat?.hint} {bars}".Trim();
        if (hint != "") GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(Node), new() { desc = hint });
    }

    static void HideHint() => GameUI.Common?.HideToolTips(null);

    static string Title(string name) => UIUtility.Format("{0}: ", name);

    /// <summary>Answers what is left for the name's label to say.</summary>
    string ShowValues(string name, string first, string second, string format)
    {
        var text = Title(name);
        if (labelValueOld != null) labelValueOld.Text = first;
        else if (needMerge) text += first;

        // Brings back a label that HideStatsExtra has hidden.
        labelValueNew.Show(true);
        if (labelValueNew != null) labelValueNew.Text = UIUtility.Format(format, second);
        else if (needMerge) text += GAIN + second;
        return text;
    }

    void Fit(Label label, string text)
    {
        // Free resizing comes first so that Width is the text's real width, even on a label shrunk
        // before. With a shrinkWidth of 120, a text 150 wide is shrunk to 120 and one 90 wide is
        // left alone.
        label.Overflow = Overflow.ResizeFree;
        label.Text = text;
        if (!isShrinkStat || needMerge || label.Width <= shrinkWidth) return;
        label.Overflow = Overflow.Shrink;
        label.Width = shrinkWidth;
    }
}
