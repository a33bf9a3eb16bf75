using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>Reads sounds.txt and records what it describes; its first lines explain how it is written.</summary>
public sealed class SoundBook
{
    const float CROSS = 1.5f;

    readonly Dictionary<string, SoundLine> m_sounds = [];

    public IReadOnlyCollection<SoundLine> All => m_sounds.Values;

    public SoundBook()
    {
        var room = new Room(.2f, .7f, true, 0);
        foreach (var line in TextBook.Read("Sounds/sounds.txt")) line.Do(l => room = Read(l, room));
    }

    Room Read(TextBook.Line line, Room room)
    {
        var w = line.Words;
        if (w[0] == "room") return new(F(w[1]), F(w[2]), w[3] == "mono", w.Length > 4 ? F(w[4]) : 0);
        var name = w[0].Split('*');
        var first = string.Join(' ', line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)[2..]);
        var layers = line.Below.Prepend(first).SelectMany(l => l.Split(" | ")).Where(l => l != "").ToArray();
        m_sounds.Add(name[0], new(name[0], name.Length > 1 ? int.Parse(name[1]) : 0, F(w[1]), room, layers));
        return room;
    }

    /// <summary>Each version is a little higher or lower, and none falls quite like the other.</summary>
    public Recording Record(SoundLine line, int version)
    {
        var dice = new Noise(line.Name.Sum(c => c * 31) + version * 977);
        var pitch = version == 0 ? 1 : 1 + .07f * (version - 1) * (version % 2 == 0 ? 1 : -1);
        var loops = line.Room.Loop > 0;
        var length = loops ? line.Room.Loop + CROSS : line.Layers.Max(l => End(l)) + 1.6f * line.Room.Wet + .1f;
        var dry = Recording.Empty(length);
        Mix(dry, line, 0, 1, pitch, 0, dice);
        var full = Studio.Hall(dry, line.Room.Wet, line.Room.Size, false);
        full = loops ? Closed(full) : Trimmed(full);
        return Studio.Master(full, line.Loudness, loops ? 0 : .1f);
    }

    void Mix(Recording to, SoundLine line, float start, float loud, float pitch, float pan, Noise dice)
    {
        foreach (var layer in line.Layers)
        {
            var w = layer.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (w[0] == "many") Many(to, w, start, loud, pitch, dice);
            else if (w[0] == "scatter") Scatter(to, w, dice);
            else
            {
                var length = F(w[3]) == 0 ? to.Seconds : F(w[3]);
                var note = new Note(Pitch.Hz(w[1]) * pitch, length, w.Length > 5 ? F(w[5]) : 1, dice.Next().GetHashCode());
                Studio.Add(to, Instruments.Play(w[0], note), start + F(w[2]), loud * F(w[4]), w.Length > 6 ? F(w[6]) : pan);
            }
        }
    }

    /// <summary>"many 8 NAME .6 1.1": another sound eight times within .6 seconds, a little higher.</summary>
    void Many(Recording to, string[] w, float start, float loud, float pitch, Noise dice)
    {
        var count = int.Parse(w[1]);
        for (var i = 0; i < count; i++)
            Mix(to, m_sounds[w[2]], start + (i == 0 ? 0 : dice.Between(0, F(w[3]))), loud / MathF.Sqrt(count),
                pitch * F(w[4]) * dice.Between(.88f, 1.14f), dice.Next() * .7f, dice);
    }

    /// <summary>"scatter 12 bird 2600 .2 .3": twelve notes somewhere in the loop, none like the other.</summary>
    static void Scatter(Recording to, string[] w, Noise dice)
    {
        for (var i = 0; i < int.Parse(w[1]); i++)
        {
            float hz = Pitch.Hz(w[3]) * dice.Between(.7f, 1.4f), length = F(w[4]) * dice.Between(.6f, 1.5f);
            var sound = Instruments.Play(w[2], new(hz, length, w.Length > 6 ? F(w[6]) : 1, i * 71 + 5));
            float start = dice.Between(0, to.Seconds - length - 1), loud = F(w[5]) * dice.Between(.35f, 1);
            Studio.Add(to, sound, start, loud, dice.Next() * .8f);
        }
    }

    static float End(string layer)
    {
        var w = layer.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return w[0] == "many" ? F(w[3]) + 1.2f : F(w[2]) + F(w[3]) + .35f;
    }

    /// <summary>The end runs into the beginning, so that nobody hears where the loop closes.</summary>
    static Recording Closed(Recording r)
    {
        int cross = (int)(CROSS * Studio.RATE), n = r.Length - cross;
        float[] Close(float[] x)
        {
            var y = x[..n];
            for (var i = 0; i < cross; i++)
            {
                var t = i / (float)cross;
                y[i] = x[i] * MathF.Sqrt(t) + x[n + i] * MathF.Sqrt(1 - t);
            }
            return y;
        }
        return new(Close(r.Left), Close(r.Right));
    }

    /// <summary>Cuts the silence after the sound and lets the rest end softly.</summary>
    static Recording Trimmed(Recording r)
    {
        var quiet = Ear.Peak(r) * .004f;
        var end = r.Length;
        while (end > 2000 && MathF.Abs(r.Left[end - 1]) < quiet && MathF.Abs(r.Right[end - 1]) < quiet) end--;
        foreach (var side in new[] { r.Left, r.Right })
            for (var i = 0; i < 600; i++) side[end - 1 - i] *= i / 600f;
        return new(r.Left[..end], r.Right[..end]);
    }

    static float F(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
