/*
 * Fills the shared tables of SoundMgr from the spreadsheets while Initialize runs. LoadSheets
 * sends four sheets through ReadRows, which finds the key of a row and hands it to the reader for
 * that sheet; then it loads the mixer and, last, the snapshots. The readers store plain values
 * only: recordings are loaded by Get when a sound is asked for.
 */
namespace Quarnel;

public sealed partial class SoundMgr
{
    const string MIXER_RES_PATH = "Mixer";

    static void LoadSheets()
    {
        ReadRows("SoundInfo", "Name", ReadSound);
        ReadRows("SoundVariations", "Type", ReadVariation);
        ReadRows("AudioSource", "Name", ReadAudioSource);
        ReadRows("UISound", "UI Event", ReadUISound);
        // LoadSnapShotInfo looks its snapshots up in the mixer, so the mixer comes first.
        S.s_mixer = BuiltIn.Load<MixerAsset>(MIXER_RES_PATH);
        if (S.s_mixer is null) Log.Error($"Failed to load AudioMixer \"{MIXER_RES_PATH}\".");
        LoadSnapShotInfo();
    }

    /// <summary>A bad row is reported and left out; the others still count.</summary>
    static void ReadRows(string name, string keyColumn, Action<Spreadsheet, string, int, string> read)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
        {
            var key = sheet.GetString(tab, keyColumn, row, "");
            if (key == "")
            {
                Log.Error($"Failed to load {name}: {keyColumn} is empty. Row={row}");
                continue;
            }
            // Dictionary.Add throws an ArgumentException for a key that is already there, as
            // Enum.Parse does for an unknown rolloff, so both end as a reported row.
            try { read(sheet, tab, row, key); }
            catch (ArgumentException e) { Log.Error($"Failed to load {name}: {e.Message}. Row={row}"); }
        }
    }

    static void ReadSound(Spreadsheet sheet, string tab, int row, string name)
    {
        // Percent and milliseconds become fractions and seconds: a Volume of 80 gives 0.8, one of
        // 150 is held at 1, and a Fadein of 250 gives 0.25.
        var info = new SoundInfo
        {
            name = name,
            volume = Math.Clamp(sheet.GetInt(tab, "Volume", row, 100) / 100f, 0, 1),
            fadein = sheet.GetInt(tab, "Fadein", row, 0) / 1000f,
            fadeout = sheet.GetInt(tab, "Fadeout", row, 0) / 1000f,
            pitchVariations = sheet.GetInt(tab, "PitchVariations", row, 0),
            pitchMin = sheet.GetFloat(tab, "PitchMin", row, 1),
            pitchMax = sheet.GetFloat(tab, "PitchMax", row, 1),
        };
        // Here the later row wins; the other readers use Add, so there the first one stays.
        if (S.s_sounds.ContainsKey(name)) Log.Warn($"Duplicated entry found in SoundInfo, replacing existing one. Row={row}, soundName={name}");
        S.s_sounds[name] = info;
    }

    static void ReadVariation(Spreadsheet sheet, string tab, int row, string type)
    {
        var count = sheet.GetInt(tab, "Variations", row, 0);
        // A type left out here is taken by PlayRandom for the name of a plain sound.
        if (count != 0) S.s_variations.Add(type, new(type, count));
    }

    static void ReadAudioSource(Spreadsheet sheet, string tab, int row, string name)
    {
        var rolloff = sheet.GetString(tab, "Rolloff", row, "");
        S.s_audioSources.Add(name, new()
        {
            name = name,
            priority = sheet.GetInt(tab, "Priority", row, 1),
            rolloff = rolloff == "" || rolloff.Equals("none", StringComparison.OrdinalIgnoreCase) ? Rolloff.Logarithmic : Enum.Parse<Rolloff>(rolloff, ignoreCase: true),
            maxDistance = sheet.GetFloat(tab, "Max Distance", row, 0),
            group = sheet.GetString(tab, "Group", row, ""),
        });
    }

    static void ReadUISound(Spreadsheet sheet, string tab, int row, string uiEvent)
    {
        var sound = sheet.GetString(tab, "Sound", row, "");
        if (sound != "") S.s_uiSounds.Add(uiEvent, sound);
    }
}
