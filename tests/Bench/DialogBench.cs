/*
 * Opens each dialog 22 times in a settled city and prints the extra main-thread time of the first
 * opening beside the middle of the other 21. Subjects supplies each name with the object that the
 * dialog is given, Open does one opening and closing, and Rest yields the frame time to subtract.
 * The subjects share one process, so whatever an earlier dialog has made ready is there for the
 * later ones.
 */
namespace Quarnel.Bench;

/// <summary>
/// What opening a dialog adds to a frame of the real city: the call, and the frame that lays it out, draws its letters and hands it to the driver.
/// The first time is the first in a process that has just started.
/// </summary>
static class DialogBench
{
    const int ROUNDS = 21, SETTLING = 40;

    public static void Run()
    {
        if (!Apart.IsHere("dialogs", draws: false)) return;
        using var city = new CityBench();
        Rest(city, 600);
        Console.WriteLine($"  {"main thread, beyond a frame at rest",-40} {"first",9} {"again",9}");
        foreach (var (name, passby) in Subjects())
        {
            // ToArray runs the openings here and in order, so index 0 is the first one and the
            // rest are the repeats.
            var times = Enumerable.Range(0, ROUNDS + 1).Select(_ => Open(city, name, passby)).ToArray();
            Console.WriteLine($"  {name,-40} {times[0],6:N2} ms {Middle(times[1..]),6:N2} ms");
        }
    }

    /// <summary>
    /// Each subject is built when the loop asks for it, outside the timed frames, and the same
    /// object serves all its openings.
    /// </summary>
    static IEnumerable<(string Name, object? Passby)> Subjects()
    {
        yield return ("Prompt", new UIPromptInfo { title = "Leaving already?", content = "The town will get along without you for a while. We will keep the light on." });
        yield return ("Message", new UIMessageInfo { title = "The gate is mended", content = "It took three nights of hammering, and now it shuts again." });
        yield return ("MessageLarge", new UIMessageInfo { title = "News", content = string.Join(" ", Enumerable.Repeat("The bridge over the Wendle stands again.", 12)) });
        yield return ("MessageTop", new UIMessageInfo { content = "We cannot reach the realm. Is the line still up?" });
        yield return ("PerfectPrompt", new UIPromptInfo { title = "Wake the old tower?", content = "It has slept for forty winters." });
        yield return ("PettyPrompt", new UIPromptInfo { title = "One more?", content = "Ring the bell a second time?" });
        yield return ("Notification", new UINotificationsInfo { content1 = "The town sends word.", content2 = "Never at night." });
        yield return ("Rule", new UIRuleInfo { needLoc = false, title = "Rules", content = string.Join("\n", Enumerable.Repeat("Whoever is away does not fight, but learns on the road.", 30)) });
        yield return ("ResourceCostConfirm", new UIResourceCostSnapshot { needLoc = false, title = "Mend the mill?", content = "The wheel wants new boards.", items = Costs() });
        yield return ("StoreRefreshConfirmation", new UIStoreRefreshConfirmationInfo { title = "A new name", content = "The clerk wants something for the ink.", cost = 100, costIcon = UIUtility.GetGemIcon() });
        yield return ("CityNotice", new UICityNoticeInfo { useLoc = false, title = "The forge is open", content = "Somebody has burnt the bread.", icon = "icon_building_forging" });
        yield return ("MoreTips", null);
        yield return ("Connecting", new UIConnectingInfo());
        yield return ("Options", PlayerMgr.Instance);
    }

    static List<UIGameThingInfo> Costs() =>
    [
        .. ((GameThing[])[GameThing.GameGoldCurrency, GameThing.GameFoodCurrency, GameThing.GameGemCurrency]).Select(static thing =>
        {
            var cost = new UIGameThingInfo();
            SnapshotUtility.GtToCombatReward(new() { thing = thing, count = 1250 }, cost);
            return cost;
        }),
    ];

    /// <summary>A fade begins with nothing to see, so the frame after the call counts too.</summary>
    static double Open(CityBench city, string name, object? passby)
    {
        // Measured anew before each opening, so that what comes off is the city's cost at this
        // moment.
        var atRest = Rest(city, SETTLING);
        // Two frames are timed, so two resting ones come off: 3.0 ms and 2.4 ms with 2.0 ms at
        // rest leave 1.4 ms. Noise can push a small result below zero.
        var time = city.TimeFrame(() => GameUI.OpenDialog(name, passby)) + city.TimeFrame() - 2 * atRest;
        // A name that opens nothing would otherwise pass for a very cheap dialog.
        if (!GameUI.IsDialogOpened(name)) throw new InvalidOperationException($"{name} did not open.");
        Rest(city, SETTLING);
        GameUI.CloseDialog(name);
        return time;
    }

    static double Rest(CityBench city, int frames) => Middle([.. Enumerable.Range(0, frames).Select(_ => city.TimeFrame())]);

    /// <summary>
    /// For an even count this takes the upper of the two in the middle: of 40 times, the 21st
    /// smallest.
    /// </summary>
    static double Middle(double[] times) => times.Order().ElementAt(times.Length / 2);
}
