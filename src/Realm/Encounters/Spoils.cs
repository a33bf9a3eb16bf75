using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What challenges cost and pay, as their set-ups work it out too.</summary>
static class Spoils
{
    /// <summary>Each try costs more. The last price in the row holds for all that follow.</summary>
    public static int FoodFor(SheetRow row, int tries)
    {
        var prices = row.List("Food Cost");
        return int.Parse(prices[Math.Min(tries, prices.Length - 1)], CultureInfo.InvariantCulture);
    }

    /// <summary>Gold grows with the enemies' power.</summary>
    /// <param name="kind">Before the names of its settings.</param>
    public static int GoldFor(string kind, int power) =>
        (int)((Setting($"{kind}GoldMultiply2") ?? 100) * (MathF.Sqrt(power) * ((Setting($"{kind}ResourceAdjustParam1") ?? 0.5f) + power / (Setting($"{kind}ResourceAdjustParam2") ?? 300000))));

    /// <summary>Books them, and lists them in the report.</summary>
    public static void Pay(Player player, MsgCombatEndRsp report, IEnumerable<GameThingInfo> things, int unitExp)
    {
        BattleAnswers.Train(player, report, unitExp);
        report.rewards.AddRange(player.Give(things, unitsInReply: true));
    }

    /// <summary>After a fight that nobody may fight twice. A company has few troops, so they always come along.</summary>
    public static bool MustRest(BattleHero fighter) => Growth.ClassOf(fighter.memHero!.id) == UnitClass.HERO;

    static float? Setting(string name) => Design.Find("GameConfig", name)?.Float("Value");
}
