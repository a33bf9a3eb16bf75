namespace Quarnel;

/// <summary>Remembers the last few names beyond the end of the program.</summary>
sealed class StringRecorder(string prefKey, int recordMax)
{
    public string[] GetRecords() => Settings.Text(prefKey).Split(',');

    public void UpdateRecords(IEnumerable<string> records) => Settings.Set(prefKey, string.Join(',', records.TakeLast(recordMax).SkipWhile(static r => r == "")));
}
