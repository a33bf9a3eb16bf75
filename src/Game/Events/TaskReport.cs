/*
 * Turns a finished task and its rewards into one analytics event. Complete splits the rewards into
 * a gem total, a gold total and a JSON list of the rest, while Note sends a name without
 * properties. Both send through QBi.TraceEvent inside Guard.Call.
 */
using System.Text.Json;

namespace Quarnel;

/// <summary>What the analytics are told of a finished quest or season task.</summary>
static class TaskReport
{
    public static void Note(string eventName) => Guard.Call(eventName, static name => QBi.TraceEvent(name, new Dictionary<string, string>()));

    public static void Complete(string id, string type, string description, List<GameThingInfo> rewards) => Guard.Call(() =>
    {
        // Gems and gold are left out because they are summed on their own below and would
        // otherwise be reported twice. GameNone is not reported at all.
        var others = rewards.Where(static reward => reward.thing is not (GameThing.GameNone or GameThing.GameGemCurrency or GameThing.GameGoldCurrency));
        QBi.TraceEvent("task_completes", new Dictionary<string, string>
        {
            ["task_id"] = id,
            ["task_type"] = type,
            ["task_description"] = description,
            ["hard_currency_change"] = Sum(rewards, GameThing.GameGemCurrency),
            ["soft_currency_change"] = Sum(rewards, GameThing.GameGoldCurrency),
            ["resources_change"] = JsonSerializer.Serialize(others.Select(static reward => new Dictionary<string, string>
            {
                ["resource_type"] = reward.thing.ToString(),
                ["resource_subtype"] = reward.key,
                ["resource_quantity"] = reward.count.ToString(),
                ["source_type"] = "task_completes",
            })),
        });
    });

    /// <summary>
    /// Adds up the counts of one currency: gold rewards of 100 and 50 give "150", and a list
    /// without gold gives "0".
    /// </summary>
    static string Sum(List<GameThingInfo> rewards, GameThing currency) =>
        rewards.Where(reward => reward.thing == currency).Sum(static reward => reward.count).ToString();
}
