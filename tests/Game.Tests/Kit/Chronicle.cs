namespace Quarnel.Tests;

/// <summary>All that must be the same in a battle and its replay, written down command by command.</summary>
public sealed class Chronicle
{
    /// <summary>A line for each command: its number and kind, what it took or gave, and the hit points and shields of all after it.</summary>
    public List<string> Commands { get; } = [];

    /// <summary>What each hit or heal came to, by its command's number.</summary>
    public Dictionary<int, int> Values { get; } = [];

    /// <summary>Battle ids, in the order of falling.</summary>
    public List<int> Deaths { get; } = [];

    /// <summary>A line for each army, at the end. Energy is left out.</summary>
    public List<string> Statistics { get; } = [];

    public CombatResult Result { get; set; }
    public int Score { get; set; }

    /// <summary>On the battle's clock, until it was decided.</summary>
    public float Seconds { get; set; }

    /// <summary>As it comes back from the wire. A replay has none.</summary>
    public MsgCombatCommandSet Stream { get; set; } = new();

    public bool IsWon => Result == CombatResult.CombatResult_Victory;

    /// <summary>The first thing in which another differs; null when there is none.</summary>
    public string? DifferenceTo(Chronicle other) => First(Commands, other.Commands) ?? First(Deaths, other.Deaths) ?? First(Statistics, other.Statistics);

    internal void Note(CommandBase command)
    {
        // The marker never runs in the battle itself.
        if (command is CommandArmyCombatEnd) return;
        // These never run in a replay: the removals that they cause are commands of their own.
        if (command is CommandArmyTakeCleanse or CommandArmyTakePurge) return;
        if (command is CommandArmyDie) Deaths.Add(command.ArmyId);
        if (command is CommandArmyTakeDamage hit) Values[hit.SequenceNum] = hit.CheckValue;
        var health = string.Join(' ', CombatObjMgr.Instance.GetAllArmies().Select(army => $"{army.Stats.CurrentHp}+{army.ExtendHp}"));
        Commands.Add($"#{command.SequenceNum} {command.GetType().Name} {command.ArmyId} {(command as CommandArmyTakeDamage)?.CheckValue}: {health}");
    }

    internal void Close()
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            var stats = army.CombatStats;
            Statistics.Add($"{army.ArmyId}: gave {stats.DamageTotalGivenNormalAbility} and {stats.DamageTotalGivenActiveAbility}, took {stats.DamageTotalTaken}, "
                + $"healed {stats.HealTotalGiven}, got {stats.HealTotalTaken}, blows {stats.AttacksMade}/{stats.CritAttacksMade}/{stats.AttacksTaken}");
        }
    }

    static string? First<T>(List<T> own, List<T> other)
    {
        foreach (var (one, two) in own.Zip(other))
            if (!Equals(one, two)) return $"\n{one}\n{two}";
        return own.Count == other.Count ? null : $"{own.Count} lines against {other.Count}";
    }
}
