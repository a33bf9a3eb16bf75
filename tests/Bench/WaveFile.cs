/*
 * Writes a recording as a RIFF wave file, a 44-byte header followed by the samples. The sizes in
 * the header are worked out from the recording's length beforehand, so the samples must come to
 * exactly that many bytes.
 */
using System.Text;
using Quarnel.Content.Sounds;

namespace Quarnel.Bench;

/// <summary>A recording as every player knows it: 16 bits, two channels.</summary>
static class WaveFile
{
    const int FRAME_BYTES = 4, FORMAT_BYTES = 16;

    public static void Write(string path, Recording recording)
    {
        var bytes = recording.Length * FRAME_BYTES;
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        // What follows this field: the samples and 36 bytes, 4 for WAVE, 24 for the format chunk
        // and 8 for the head of the data chunk.
        file.Write(bytes + 36);
        file.Write("WAVEfmt "u8);
        file.Write(FORMAT_BYTES);
        file.Write((short)1);       // plain samples
        file.Write((short)2);
        file.Write(Studio.RATE);
        file.Write(Studio.RATE * FRAME_BYTES);
        file.Write((short)FRAME_BYTES);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        foreach (var sample in Studio.Samples(recording, isMono: false)) file.Write(sample);
    }
}
