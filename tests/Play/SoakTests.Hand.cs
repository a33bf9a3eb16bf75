using System.Numerics;
using System.Text.RegularExpressions;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>The hand of a curious player: it goes for what he knows least, or to where he has last seen such things.</summary>
public sealed partial class SoakTests
{
    /// <summary>What lies far behind other controls draws him less.</summary>
    const double FADING = 0.9, ALIKE = 10, MOST_ALIKE = 3;

    const int TRAIL = 30, EAGER = 6;

    static readonly Regex INTO_BATTLE =
        new("/(btnEnterBattle|btn(New)?BossBattle|btn.*ChanllengeBattle|btnMiniBossBattle|btnFight|btnAttack|attackBtn|buttonStart)$");

    static readonly (int Width, int Height)[] WINDOWS =
        [(1280, 720), (1024, 768), (1950, 900), (1920, 1080), (800, 600), (600, 900)];

    static readonly string[] WORDS = ["Wenna", " ", "[b]{0}[-]", "أهلا", "小桃", new('W', 60)];

    static readonly Regex DIGITS = new("[0-9]+");

    readonly Dictionary<string, int> m_touched = [];
    readonly Dictionary<string, double> m_behind = [];       // how new the newest thing was that he saw after touching this
    string m_last = "";
    readonly Queue<string> m_trail = [];
    readonly Random m_chance = new(Setting("SOAK_SEED", 12));

    readonly record struct Thing(string Name, string Kind, Vector2 Place);

    static string Place => $"{GameUI.CurrentScreen} {GameUI.Objects?.LatestDialog?.name}";

    /// <summary>A battle takes its time, and so does whatever is on its way.</summary>
    static bool IsBusy => !GameUI.IsIdle || GameUI.CurrentScreen == "Loading" || LooksOn;

    /// <summary>Every other battle he leaves to itself.</summary>
    static bool LooksOn =>
        CombatMgr.Instance is { IsInCombat: true } battle && (battle.AutoBattleMode || battle.BattleId % 2 == 0);

    void Act()
    {
        var hand = Game.Hand;
        switch (m_chance.Next(24))
        {
            case 0: var (width, height) = Any(WINDOWS); hand.Resize(width, height); break;
            case 1: hand.Back(); break;
            case 2: hand.Type(Any(WORDS)); break;
            case 3: hand.Drag(Anywhere(), Anywhere()); break;
            case 4: hand.Click(Anywhere()); break;
            case < 8 when GameUI.Objects!.Node.GetAllDown<ScrollView>() is { Count: > 0 } lists:
                hand.Drag(UiHost.CentreOf(Any(lists).Node), Anywhere());
                break;
            case < 16 when IsBusy: Game.Step(30); break;
            default:
                hand.Click(Choose());
                if (hand.Root.Node.GetAllDown<TextInput>().Exists(static field => field.IsSelected))
                    hand.Type(GameUI.IsDialogOpened("InputTransferCode") ? m_neighboursCode : Any(WORDS));
                break;
        }
    }

    Vector2 Choose()
    {
        var things = InSight().ToList();
        if (things.Count == 0) return Anywhere();
        m_behind[m_last] = things.Max(Interest);
        var newest = things.Max(Interest);
        var best = things.FindAll(thing => Interest(thing) == newest);
        var isEager = m_chance.Next(EAGER) == 0;
        var battles = things.FindAll(static thing => INTO_BATTLE.IsMatch(thing.Name));
        if (isEager && battles.Count > 0) best = battles;
        (m_last, var kind, var place) = Any(best);
        m_touched[m_last] = m_touched.GetValueOrDefault(m_last) + 1;
        m_touched[kind] = m_touched.GetValueOrDefault(kind) + 1;
        Note(m_last);
        return place;
    }

    /// <summary>Of many that are alike he soon has enough.</summary>
    double Interest(Thing thing)
    {
        var others = thing.Kind == "" ? 0 : Math.Min(m_touched.GetValueOrDefault(thing.Kind) / ALIKE, MOST_ALIKE);
        var itself = 1 / (1 + m_touched.GetValueOrDefault(thing.Name) + others);
        return Math.Max(itself, FADING * m_behind.GetValueOrDefault(thing.Name));
    }

    static IEnumerable<Thing> InSight() =>
        Sight.Things().Select(static thing => new Thing(NameOf(thing.Node), thing.Node.Get<Widget>() is null ? "" : KindOf(thing.Node), thing.Place));

    /// <summary>The same for all rows of a list, and in every place for what lies over all of them.</summary>
    static string NameOf(Node thing)
    {
        var view = thing;
        while (view.Parent is { Parent: { } above } parent && above != GameUI.Objects!.Node) view = parent;
        return DIGITS.Replace($"{view.Name}{MatterOf(view, thing)} {thing.Parent?.Name}/{thing.Name}", "");
    }

    /// <summary>One dialog asks many questions, and a line in the chat may lead anywhere, though only from the town.</summary>
    static string MatterOf(Node view, Node thing)
    {
        if (view.Get<MessageDialog>() is { } question) return $" \"{question.labelTitle?.Text}: {question.labelConfirm?.Text}\"";
        if (thing.GetUp<UIChatMessage>() is { } line) return $" {line.MsgType}{(GameUI.CurrentScreen == "Manor" ? " at home" : "")}";
        return "";
    }

    /// <summary>Portraits, wares and stops are called by what they show: "item_Hero_Brann".</summary>
    static string KindOf(Node thing) => thing.Name.IndexOf('_') is > 0 and var end ? thing.Name[..end] : "";

    void Note(string step)
    {
        m_trail.Enqueue(step);
        m_diary.WriteLine($"{Clock.RealNow:0.0} {step}");
        if (m_trail.Count > TRAIL) m_trail.Dequeue();
    }

    Vector2 Anywhere() => new(m_chance.Next(Screen.Width), m_chance.Next(Screen.Height));

    T Any<T>(IReadOnlyList<T> all) => all[m_chance.Next(all.Count)];
}
