/*
 * Deals the numbered recordings of one sound in random order. Draw takes the last card of the hand
 * and, when the hand is empty, has Reset build and shuffle a new one from the rows that exist.
 * PlayRandom turns the drawn index into a name with NameOf.
 */
namespace Quarnel;

public sealed partial class SoundMgr
{
    /// <summary>Several recordings of one sound, drawn like cards: none comes again before all have come.</summary>
    public sealed class SoundVariation(string typeName, int count)
    {
        public sealed record SoundPitch(int index, float pitch);

        readonly List<SoundPitch> m_variations = [];
        /// <summary>
        /// Indices start at 1, hence the subtraction in NameOf. A negative count gives no names,
        /// where Range would throw.
        /// </summary>
        readonly string[] m_names = [.. Enumerable.Range(1, Math.Max(count, 0)).Select(index => GetVariationSound(typeName, index))];

        public readonly string typeName = typeName;
        public readonly int count = count;

        public string NameOf(int index) => m_names[index - 1];

        /// <summary>Null when none of the recordings has a row.</summary>
        public SoundPitch? Draw()
        {
            if (m_variations.Count == 0) Reset();
            if (m_variations.Count == 0) return null;
            var drawn = m_variations[^1];
            m_variations.RemoveAt(m_variations.Count - 1);
            return drawn;
        }

        public void Reset()
        {
            m_variations.Clear();
            // Nothing is loaded here; a row already known to have no recording is skipped.
            for (var index = 1; index <= count; index++)
                if (Get(NameOf(index), load: false) is { } info) AddPitches(info, index);
            QUtility.Shuffle(m_variations);
        }

        void AddPitches(SoundInfo info, int index)
        {
            // Each pitch is a card of its own: 3 variations from 0.9 to 1.1 give 0.9, 1 and 1.1,
            // so that recording comes three times in a hand. Below 2 there is one card at pitch 1,
            // which also keeps the divisor above zero.
            if (info.pitchVariations < 2) m_variations.Add(new(index, 1));
            else for (var k = 0; k < info.pitchVariations; k++)
                m_variations.Add(new(index, float.Lerp(info.pitchMin, info.pitchMax, k / (info.pitchVariations - 1f))));
        }
    }
}
