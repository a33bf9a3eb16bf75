using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>Reads sounds.txt, whose first lines explain it, and records what it describes.</summary>
sealed class SoundBook
{
    const float CROSS = 1.5f;       // seconds in which a loop's end runs into its beginning
    const int SHORTEST = 2000, FADE = 600;      // samples

    /// <summary>Where and how a sound is played into a recording: a sound may be part of another.</summary>
    readonly record struct Place(float Start, float Loudness, float Pitch, float Pan);

    readonly Dictionary<string, SoundLine> m_sounds = [];

    public SoundBook()
    {
        var room = new Room(.2f, .7f, true, 0);
        foreach (var line in TextBook.Read("Sounds/sounds.txt")) line.Do(line => room = Read(line, room));
    }

    public IReadOnlyCollection<SoundLine> All => m_sounds.Values;

    /// <summary>Each version is a little higher or lower, and none falls quite like the other.</summary>
    public Recording Record(SoundLine line, int version)
    {
        var dice = new Noise(line.Name.Sum(letter => letter * 31) + version * 977);
        var step = MathF.Min(.07f, .25f / Math.Max(1, line.Versions));
        var pitch = version == 0 ? 1 : 1 + step * (version - 1) * (version % 2 == 0 ? 1 : -1);
        var (room, loops) = (line.Room, line.Room.Loop > 0);
        var dry = Recording.Empty(loops ? room.Loop + CROSS : line.Layers.Max(EndOf) + 1.6f * room.Wet + .1f);
        Mix(dry, line, new(0, 1, pitch, 0), dice);
        var full = Studio.Hall(dry, room.Wet, room.Size, false);
        return Studio.Master(loops ? Closed(full) : Trimmed(full), line.Loudness, loops ? 0 : .1f);
    }

    Room Read(TextBook.Line line, Room room)
    {
        var words = TextBook.Split(line.Text);
        if (words[0] == "room") return new(Number(words[1]), Number(words[2]), words[3] == "mono", words.Length > 4 ? Number(words[4]) : 0);
        var name = words[0].Split('*');
        var layers = line.Below.Prepend(string.Join(' ', words[2..])).SelectMany(text => text.Split(" | ")).Where(layer => layer != "").Select(TextBook.Split);
        m_sounds.Add(name[0], new(name[0], name.Length > 1 ? int.Parse(name[1]) : 0, Number(words[1]), room, [.. layers]));
        return room;
    }

    void Mix(Recording to, SoundLine line, Place place, Noise dice)
    {
        foreach (var words in line.Layers)
        {
            if (words[0] == "many") AddMany(to, words, place, dice);
            else if (words[0] == "scatter") Scatter(to, words, dice);
            else AddNote(to, words, place, dice);
        }
    }

    /// <summary>"horn A3 .18 .10 .6 1.2 -.3": instrument, pitch, start, length (0 = all the time), loudness, bend, pan.</summary>
    static void AddNote(Recording to, string[] words, Place place, Noise dice)
    {
        var length = Number(words[3]) is > 0 and var seconds ? seconds : to.Seconds;
        var bend = words.Length > 5 ? Number(words[5]) : 1;
        var note = new Note(Pitch.Hz(words[1]) * place.Pitch, length, bend, BitConverter.SingleToInt32Bits(dice.Next()));
        var pan = words.Length > 6 ? Number(words[6]) : place.Pan;
        Studio.Add(to, Instruments.Play(words[0], note), place.Start + Number(words[2]), place.Loudness * Number(words[4]), pan);
    }

    /// <summary>"many 8 NAME .6 1.1": another sound eight times within .6 seconds, a little higher.</summary>
    void AddMany(Recording to, string[] words, Place place, Noise dice)
    {
        var count = int.Parse(words[1]);
        for (var i = 0; i < count; i++)
        {
            var start = place.Start + (i == 0 ? 0 : dice.Between(0, Number(words[3])));
            var pitch = place.Pitch * Number(words[4]) * dice.Between(.88f, 1.14f);
            Mix(to, m_sounds[words[2]], new(start, place.Loudness / MathF.Sqrt(count), pitch, dice.Next() * .7f), dice);
        }
    }

    /// <summary>"scatter 12 bird 2600 .2 .3": twelve notes somewhere in the loop, none like the other.</summary>
    static void Scatter(Recording to, string[] words, Noise dice)
    {
        for (var i = 0; i < int.Parse(words[1]); i++)
        {
            var (hz, length) = (Pitch.Hz(words[3]) * dice.Between(.7f, 1.4f), Number(words[4]) * dice.Between(.6f, 1.5f));
            var sound = Instruments.Play(words[2], new(hz, length, words.Length > 6 ? Number(words[6]) : 1, i * 71 + 5));
            Studio.Add(to, sound, dice.Between(0, to.Seconds - length - 1), Number(words[5]) * dice.Between(.35f, 1), dice.Next() * .8f);
        }
    }

    float EndOf(string[] layer) => layer[0] == "many" ? Number(layer[3]) + m_sounds[layer[2]].Layers.Max(EndOf)
        : Number(layer[2]) + Number(layer[3]) + Instruments.TailOf(layer[0]);

    /// <summary>Lets the end run into the beginning, so that nobody hears where the loop closes.</summary>
    static Recording Closed(Recording recording)
    {
        var cross = (int)(CROSS * Studio.RATE);
        return new(Close(recording.Left), Close(recording.Right));

        float[] Close(float[] side)
        {
            var closed = side[..^cross];
            for (var i = 0; i < cross; i++)
            {
                var share = i / (float)cross;
                closed[i] = side[i] * MathF.Sqrt(share) + side[closed.Length + i] * MathF.Sqrt(1 - share);
            }
            return closed;
        }
    }

    /// <summary>Cuts the silence after the sound and lets the rest end softly.</summary>
    static Recording Trimmed(Recording recording)
    {
        var quiet = Ear.Peak(recording) * .004f;
        var end = recording.Length;
        while (end > SHORTEST && MathF.Abs(recording.Left[end - 1]) < quiet && MathF.Abs(recording.Right[end - 1]) < quiet) end--;
        foreach (var side in new[] { recording.Left, recording.Right })
            for (var i = 0; i < FADE; i++) side[end - 1 - i] *= i / (float)FADE;
        return new(recording.Left[..end], recording.Right[..end]);
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
