using System.Globalization;

namespace Quarnel.Ui;

/// <summary>Text under the keys: caret, selection and what is being composed. Steps never split a letter from its accents or an emoji in two.</summary>
public sealed class TextEdit
{
    public string Text { get; private set; } = "";
    /// <summary>Where typed text goes.</summary>
    public int Caret { get; private set; }
    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }
    /// <summary>Shown at the caret, but not yet part of the text.</summary>
    public string Composition { get; private set; } = "";
    public int CompositionCaret { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selection => Text[Start..End];

    /// <summary>The text with the composition in its place.</summary>
    public string Shown => Composition.Length == 0 ? Text : Text[..Start] + Composition + Text[End..];
    public int ShownCaret => Composition.Length == 0 ? Caret : Start + CompositionCaret;

    public void Set(string text)
    {
        Text = text;
        Composition = "";
        Select(Math.Min(Anchor, text.Length), Math.Min(Caret, text.Length));
    }

    public void Select(int anchor, int caret)
    {
        Anchor = Math.Clamp(anchor, 0, Text.Length);
        Caret = Math.Clamp(caret, 0, Text.Length);
    }

    public void SelectAll() => Select(0, Text.Length);

    public void Compose(string text, int caret)
    {
        Composition = text;
        CompositionCaret = Math.Clamp(caret, 0, text.Length);
    }

    /// <summary>Puts text in the selection's place.</summary>
    public void Insert(string text)
    {
        var start = Start;
        Text = Text[..start] + text + Text[End..];
        Composition = "";
        Select(start + text.Length, start + text.Length);
    }

    /// <summary>Removes the selection, or what lies between the caret and the next stop.</summary>
    public void Delete(bool forward, bool byWord)
    {
        if (!HasSelection) Anchor = Stop(forward, byWord);
        Insert("");
    }

    public void Move(bool forward, bool byWord, bool selects)
    {
        if (HasSelection && !selects && !byWord) MoveTo(forward ? End : Start, selects: false);
        else MoveTo(Stop(forward, byWord), selects);
    }

    public void MoveTo(int place, bool selects) => Select(selects ? Anchor : place, place);

    int Stop(bool forward, bool byWord)
    {
        var at = Step(Caret, forward);
        if (!byWord) return at;
        while (!IsWordEdge(at))
        {
            var next = Step(at, forward);
            if (next == at) break;
            at = next;
        }
        return at;
    }

    bool IsWordEdge(int at) => at > 0 && at < Text.Length && char.IsWhiteSpace(Text[at - 1]) && !char.IsWhiteSpace(Text[at]);

    int Step(int from, bool forward)
    {
        if (forward) return from + StringInfo.GetNextTextElementLength(Text, from);
        var last = 0;
        for (var at = 0; at < from; at += StringInfo.GetNextTextElementLength(Text, at)) last = at;
        return last;
    }
}
