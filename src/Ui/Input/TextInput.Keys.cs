/*
 * Turns typed text, composition and keys into edits of m_edit. Take passes the event to Type,
 * Compose or Press, then redraws with Show and raises OnChange once if the text differs from
 * before. Pastes and line breaks from Enter also go through Type, so they meet the same filter and
 * limit as typed letters.
 */
using System.Text;

namespace Quarnel.Ui;

public partial class TextInput
{
    /// <summary>Takes a key or typed text. Answers whether it had use for it.</summary>
    internal bool Take(in InputEvent happened)
    {
        var before = m_edit.Text;
        // While something is being composed, other keys do nothing here but count as used.
        var isUsed = happened.Kind switch
        {
            InputKind.Text => Type(happened.Text ?? ""),
            InputKind.Composition => Compose(happened.Text ?? "", happened.Caret),
            _ => m_edit.Composition.Length > 0 || Press(happened.Key, happened.Mods),
        };
        Show();
        if (m_edit.Text != before) OnChange.Raise();
        return isUsed;
    }

    /// <summary>
    /// The text itself stays as it was, so no OnChange follows; filter and limit apply only to what
    /// comes through Type.
    /// </summary>
    bool Compose(string text, int caret)
    {
        m_edit.Compose(text, caret);
        return true;
    }

    /// <summary>Each character passes the filter and the limit by itself, so that a long paste is cut and not refused.</summary>
    bool Type(string text)
    {
        // The selection goes first, so that it does not count against the limit. With a limit of 5
        // and "abcd" in the field, pasting "xyz" adds only the x.
        m_edit.Insert("");
        foreach (var rune in text.EnumerateRunes())
        {
            var typed = Filtered(rune);
            if (typed.Length > 0 && (CharacterLimit <= 0 || m_edit.Text.Length + typed.Length <= CharacterLimit)) m_edit.Insert(typed);
        }
        return true;
    }

    /// <summary>
    /// Validate is asked once for each UTF-16 unit, so twice for an emoji. If only half of a pair
    /// is left, nothing is typed.
    /// </summary>
    string Filtered(Rune rune)
    {
        if (Rune.IsControl(rune) && !(IsMultiLine && rune.Value == '\n')) return "";
        var typed = rune.ToString();
        if (Validate is null) return typed;
        var kept = new StringBuilder();
        foreach (var unit in typed)
            if (Validate(m_edit.Text, m_edit.Caret + kept.Length, unit) is not '\0' and var passed) kept.Append(passed);
        return kept.Length == 1 && char.IsSurrogate(kept[0]) ? "" : kept.ToString();
    }

    bool Press(Key key, KeyMods mods)
    {
        var commands = (mods & (KeyMods.Control | KeyMods.Command)) != 0;
        var selects = (mods & KeyMods.Shift) != 0;
        // Control counts here as well as in commands; Command alone still steps letter by letter.
        var byWord = (mods & (KeyMods.Control | KeyMods.Alt)) != 0;
        switch (key)
        {
            case Key.Left: m_edit.Move(forward: false, byWord, selects); break;
            case Key.Right: m_edit.Move(forward: true, byWord, selects); break;
            case Key.Home: m_edit.MoveTo(0, selects); break;
            case Key.End: m_edit.MoveTo(m_edit.Text.Length, selects); break;
            case Key.Backspace: m_edit.Delete(forward: false, byWord); break;
            case Key.Delete: m_edit.Delete(forward: true, byWord); break;
            case Key.Enter when IsMultiLine && !commands: Type("\n"); break;
            case Key.Enter: Submit(); break;
            case Key.Escape:
                IsSelected = false;
                return m_edit.Text != "";       // an empty field has nothing to keep the back key for
            case Key.A when commands: m_edit.SelectAll(); break;
            case Key.C when commands: Copy(); break;
            case Key.X when commands: Copy(); m_edit.Insert(""); break;
            case Key.V when commands: Type(Host.Current.Clipboard.ReplaceLineEndings("\n")); break;
            default: return !commands;      // letters come as text
        }
        return true;
    }

    void Submit()
    {
        // Deselects first, so that a handler may select the field again.
        IsSelected = false;
        OnSubmit.Raise();
    }

    void Copy()
    {
        if (m_edit.HasSelection && !IsSecret) Host.Current.Clipboard = m_edit.Selection;
    }
}
