/*
 * Generates the C# for one enumeration. Write emits its members and a Checked method whose pattern
 * comes from Runs. Read emits the expression that casts a number to the enumeration and passes it
 * through Checked, which throws on a number without a member.
 */
namespace Quarnel.Protocol.Generator;

/// <summary>Writes an enumeration and the test that lets only its members pass.</summary>
static class EnumerationWriter
{
    public static string Write(Enumeration e) => $$"""
        public enum {{e.Name}}
        {
            {{string.Join(", ", e.Members.Select(m => $"{RecordWriter.Safe(m.Name)} = {m.Number}"))}}
        }

        static partial class Members
        {
            internal static {{e.Name}} Checked(this {{e.Name}} value) => (int)value is {{Runs(e)}} ? value : throw None(value);
        }

        """;

    /// <summary>How a number just read becomes a member.</summary>
    public static string Read(Enumeration e, string number)
    {
        // Each pass wraps the one before, so the first former number sits in the innermost call
        // and is replaced first.
        foreach (var (former, readAs) in e.Former) number = $"Members.Renumbered({number}, {former}, {readAs})";
        return $"(({e.Name}){number}).Checked()";
    }

    static string Runs(Enumeration e)
    {
        // Numbers 0, 1, 2, 5 become (>= 0 and <= 2) or 5. Without Distinct, a repeated number
        // would fail the test against number - 1 and open a run of its own.
        var runs = new List<(int From, int To)>();
        foreach (var number in e.Members.Select(m => m.Number).Distinct().OrderBy(n => n))
            if (runs.Count > 0 && runs[runs.Count - 1].To == number - 1) runs[runs.Count - 1] = (runs[runs.Count - 1].From, number);
            else runs.Add((number, number));
        return string.Join(" or ", runs.Select(run => run.From == run.To ? $"{run.From}" : $"(>= {run.From} and <= {run.To})"));
    }
}
