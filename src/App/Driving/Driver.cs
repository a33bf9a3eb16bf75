using System.Diagnostics;
using System.Numerics;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Plays steps frame by frame with a hand that moves the real pointer.</summary>
sealed class Driver(Client client, IReadOnlyList<DriveStep> steps)
{
    const float PATIENCE = 10;
    const int DRAG_FRAMES = 12;

    readonly Hand m_hand = client.Window!.Hand;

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
        "drag" => Drag(step),
        "wheel" => Once(() => m_hand.Wheel(step.Number(0))),
        "key" => Once(() => Press(step)),
        "type" => Once(() => m_hand.Type(step.Text(0))),
        "size" => Once(() => client.Window!.Resize((int)step.Number(0), (int)step.Number(1))),
        "shot" => [step.Text(0)],
        _ => throw step.Fault("there is no such step"),
    };

    static IEnumerable<string?> Once(Action act)
    {
        act();
        yield return null;
    }

    /// <summary>For some seconds, for a screen, or for something of that name.</summary>
    IEnumerable<string?> Wait(DriveStep step)
    {
        if (float.TryParse(step.Text(0), out var seconds)) return Pause(seconds);
        return step.Text(0) == "screen"
            ? Until(step, () => client.CurrentScreen == step.Text(1), step.Number(2, PATIENCE))
            : Until(step, () => Sight.Find(step.Text(0)) is not null, step.Number(1, PATIENCE));
    }

    static IEnumerable<string?> Pause(float seconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;) yield return null;
    }

    static IEnumerable<string?> Until(DriveStep step, Func<bool> isSo, float longest)
    {
        for (var watch = Stopwatch.StartNew(); !isSo();)
        {
            if (watch.Elapsed.TotalSeconds >= longest) throw step.Fault($"it did not come within {longest} seconds");
            yield return null;
        }
    }

    IEnumerable<string?> Click(DriveStep step)
    {
        m_hand.Move(PlaceOf(step, out _));
        m_hand.Down();
        m_hand.Up();
        yield return null;
    }

    /// <summary>From a thing or a place, by so many pixels.</summary>
    IEnumerable<string?> Drag(DriveStep step)
    {
        var from = PlaceOf(step, out var next);
        var way = new Vector2(step.Number(next), step.Number(next + 1));
        m_hand.Move(from);
        m_hand.Down();
        for (var i = 1; i <= DRAG_FRAMES; i++)
        {
            yield return null;
            m_hand.Move(from + way * i / DRAG_FRAMES);
        }
        m_hand.Up();
        yield return null;
    }

    void Press(DriveStep step)
    {
        if (!Enum.TryParse<Key>(step.Text(0), ignoreCase: true, out var key)) throw step.Fault("there is no such key");
        m_hand.Press(key);
    }

    /// <summary>Two numbers are pixels from the bottom left, a word is the name of something to be seen.</summary>
    static Vector2 PlaceOf(DriveStep step, out int next)
    {
        if (float.TryParse(step.Text(0), out var x))
        {
            next = 2;
            return new(x, step.Number(1));
        }
        next = 1;
        return Sight.Find(step.Text(0)) ?? throw step.Fault("nothing of that name is on the screen");
    }
}
