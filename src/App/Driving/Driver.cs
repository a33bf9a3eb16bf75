using System.Numerics;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Plays steps frame by frame with a hand that moves the real pointer.</summary>
sealed class Driver(Window window, IReadOnlyList<DriveStep> steps)
{
    const float PATIENCE = 10, AT_REST = 2;
    const int DRAG_FRAMES = 12;
    const string UNSEEN = "nothing of that name is on the screen";

    readonly Hand m_hand = window.Hand;
    Vector2 m_aim;

    /// <summary>One element a frame: the file for its picture, or null.</summary>
    public IEnumerable<string?> Frames()
    {
        yield return null;      // what exists from the start wants its first frame
        foreach (var step in steps)
        {
            if (step.Word == "quit") yield break;
            foreach (var frame in Play(step)) yield return frame;
        }
    }

    IEnumerable<string?> Play(DriveStep step) => step.Word switch
    {
        "wait" => Wait(step),
        "click" => Click(step),
        "dismiss" => Dismiss(step),
        "drag" => Drag(step),
        "wheel" => Once(() => m_hand.Wheel(step.Number(0))),
        "key" => Once(() => Press(step)),
        "type" => Once(() => m_hand.Type(step.Text(0))),
        "size" => Once(() => window.Resize((int)step.Number(0), (int)step.Number(1))),
        "shot" => [step.Text(0)],
        _ => throw step.Fault("there is no such step"),
    };

    static IEnumerable<string?> Once(Action act)
    {
        act();
        yield return null;
    }

    /// <summary>For some seconds, for a screen or a dialog, for something to come or to go.</summary>
    static IEnumerable<string?> Wait(DriveStep step) => step.Text(0) switch
    {
        "screen" => Until(step, step.Number(2, PATIENCE), () => Lack("screen", GameUI.CurrentScreen, step.Text(1))),
        "dialog" => Until(step, step.Number(2, PATIENCE), () => LackOfDialog(step.Text(1))),
        "gone" => Until(step, step.Number(2, PATIENCE), () => Sight.Of(step.Text(1)).Any() ? "it is still there" : null),
        var text when float.TryParse(text, out var seconds) => Pause(seconds),
        var name => Until(step, step.Number(1, PATIENCE), () => Sight.Of(name).Any() ? null : UNSEEN),
    };

    static string? LackOfDialog(string wanted) =>
        GameUI.IsDialogOpened(wanted) ? null : Lack("dialog", GameUI.GetCurDialogName(), wanted);

    static string? Lack(string kind, string? shown, string wanted)
    {
        shown = string.IsNullOrEmpty(shown) ? "none" : shown;
        return shown == wanted ? null : $"the {kind} is {shown}";
    }

    /// <summary>Counts the time that frames have played, so that a slow machine sees the same pictures as a quick one.</summary>
    static IEnumerable<string?> Pause(float seconds)
    {
        for (var left = seconds; left > 0; left -= Clock.RealDelta) yield return null;
    }

    /// <param name="obstacle">Says why it is too early; null when it is time.</param>
    static IEnumerable<string?> Until(DriveStep step, float longest, Func<string?> obstacle)
    {
        for (var left = longest; obstacle() is { } why; left -= Clock.RealDelta)
        {
            if (left <= 0) throw step.Fault($"after {longest} seconds {why}");
            yield return null;
        }
    }

    IEnumerable<string?> Click(DriveStep step)
    {
        foreach (var frame in Aim(step, step.Number(1, PATIENCE))) yield return frame;
        m_hand.Down();
        m_hand.Up();
        yield return null;
    }

    /// <summary>For dialogs that chance may bring, one after the other: ends when none has come for so many seconds.</summary>
    IEnumerable<string?> Dismiss(DriveStep step)
    {
        while (true)
        {
            foreach (var frame in Pause(step.Number(1))) yield return frame;
            if (!GameUI.IsAnyDialogOpened) yield break;
            foreach (var frame in Click(step)) yield return frame;
        }
    }

    /// <summary>From a thing or a place, by so many pixels.</summary>
    IEnumerable<string?> Drag(DriveStep step)
    {
        var way = new Vector2(step.Number(step.Args.Length - 2), step.Number(step.Args.Length - 1));
        foreach (var frame in Aim(step, PATIENCE)) yield return frame;
        var from = m_aim;
        m_hand.Down();
        for (var i = 1; i <= DRAG_FRAMES; i++)
        {
            yield return null;
            m_hand.Move(from + way * i / DRAG_FRAMES);
        }
        m_hand.Up();
        yield return null;
    }

    /// <summary>Two numbers are pixels from the bottom left. For a name the hand waits as a player does, until it stands still with nothing in the way.</summary>
    IEnumerable<string?> Aim(DriveStep step, float longest)
    {
        if (float.TryParse(step.Text(0), out var x)) m_aim = new(x, step.Number(1));
        else foreach (var frame in Until(step, longest, () => Follow(step.Text(0)))) yield return frame;
        m_hand.Move(m_aim);
    }

    string? Follow(string name)
    {
        var sights = Sight.Of(name).ToList();
        if (sights.Count == 0) return UNSEEN;
        if (sights.Find(static sight => sight.Cover is null) is not { Node: not null } free) return $"it is covered by {sights[0].Cover!.Name}";
        var before = m_aim;
        m_aim = free.Place;
        return Vector2.Distance(before, m_aim) < AT_REST ? null : "it still moves";
    }

    void Press(DriveStep step)
    {
        if (!Enum.TryParse<Key>(step.Text(0), ignoreCase: true, out var key)) throw step.Fault("there is no such key");
        m_hand.Press(key);
    }
}
