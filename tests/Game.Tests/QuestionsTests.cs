/*
 * Reads the compiled code of the game to find methods that are named like questions but change
 * something. The test picks them by name, and WayOf follows their calls, read from the IL by
 * CallsOf, until it meets one of the DEEDS. Calls to an interface or base method are also followed
 * into the methods that do the work, which s_workers finds. m_ways remembers the result for each
 * method, so each is walked once.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;

namespace Quarnel.Tests;

/// <summary>Whoever asks must not change what he asks about. <see cref="SecondLook"/> finds what this can't see in the code.</summary>
public sealed partial class QuestionsTests
{
    /// <summary>
    /// DeclaredOnly lists a method only with the type that declares it, not again with each type
    /// that inherits it.
    /// </summary>
    const BindingFlags ALL = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Compared with the bare names of type and method, so all overloads count. Whoever renames one
    /// of these methods has to change it here too.
    /// </summary>
    static readonly string[] DEEDS =
        ["Settings.Set", "Settings.Delete", "Settings.Clear", "QNetworkClient.Ask", "QNetworkClient.RequestServer", "GameUI.OpenDialog", "GameUI.SwitchScreen", "GameUI.Message"];

    /// <summary>
    /// Codes of two bytes have negative values here, as 0xFE is their high byte; CallsOf builds its
    /// key in the same way.
    /// </summary>
    static readonly Dictionary<short, OpCode> s_codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>Behind each method of an interface or base class those that do its work.</summary>
    static readonly ILookup<MethodBase, MethodBase> s_workers =
        typeof(GameUI).Assembly.GetTypes().Where(static type => !type.IsInterface).SelectMany(WorkersOf).ToLookup(static pair => pair.Asked, static pair => pair.Worker);

    readonly Dictionary<MethodBase, string?> m_ways = [];

    /// <summary>What is drawn by lot is remembered, so that it doesn't come again at once.</summary>
    [GeneratedRegex("^(get_|(Get|Is|Has|Can)(?!Random|[a-z]))")]
    private static partial Regex Question();

    [Fact]
    public void No_question_writes_a_setting_asks_the_realm_or_speaks_to_the_player()
    {
        // The pattern wants a capital or the like after the first word, so Cancel and Issue are no
        // questions, and neither is GetRandom. Property getters are, by their get_.
        var questions = typeof(GameUI).Assembly.GetTypes().SelectMany(static type => type.GetMethods(ALL))
            .Where(static method => method.ReturnType != typeof(void) && Question().IsMatch(method.Name));
        var changes = questions.Select(WayOf).OfType<string>().ToList();
        Assert.True(changes.Count == 0, string.Join('\n', changes));
        // A method that does change something must be found, or the empty list above would prove
        // nothing if the search itself were broken.
        Assert.NotNull(WayOf(typeof(Told).GetMethod(nameof(Told.Note))!));
    }

    /// <summary>By which calls a method comes to change something; null if it doesn't.</summary>
    string? WayOf(MethodBase method)
    {
        if (m_ways.TryGetValue(method, out var known)) return known;
        // Noted before the calls are followed, so that methods that call each other in a circle
        // come to an end: the second visit finds null and returns.
        m_ways[method] = null;
        var name = $"{method.DeclaringType?.Name}.{method.Name}";
        if (DEEDS.Contains(name)) return m_ways[method] = name;
        // Methods from other modules are not followed. The search stops at the first way found,
        // and each caller puts its name in front, as in "Shop.GetPrice > Cache.Fill >
        // Settings.Set".
        if (method.Module != typeof(GameUI).Module || CallsOf(method).Concat(s_workers[method]).Select(WayOf).FirstOrDefault(static way => way is not null) is not { } way) return null;
        return m_ways[method] = $"{name} > {way}";
    }

    static IEnumerable<(MethodBase Asked, MethodBase Worker)> WorkersOf(Type type)
    {
        foreach (var contract in type.GetInterfaces().Where(contract => contract.Assembly == type.Assembly && !type.IsGenericType))
        {
            // The two arrays of the map belong together by index: the method asked for, and the
            // one that does it in this type.
            var map = type.GetInterfaceMap(contract);
            foreach (var pair in map.InterfaceMethods.Zip(map.TargetMethods)) yield return pair;
        }
        // GetBaseDefinition gives the first declaration of an override and the method itself for
        // all others, which are left out.
        foreach (var method in type.GetMethods(ALL))
            if (method.GetBaseDefinition() is var asked && asked != method) yield return (asked, method);
    }

    static IEnumerable<MethodBase> CallsOf(MethodBase method)
    {
        // Abstract and external methods have no body and so no calls.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < body.Length;)
        {
            var code = s_codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            // Only call and callvirt are followed. Their operand is a token, which in generic code
            // can be resolved only with the type arguments of the type and the method.
            if ((code == OpCodes.Call || code == OpCodes.Callvirt)
                && method.Module.ResolveMethod(BitConverter.ToInt32(body, at), method.DeclaringType?.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : []) is { } called) yield return called;
            // Skips the operand. One wrong length would make all that follows be read as wrong
            // codes. A switch holds a count and then four bytes for each target, so three targets
            // take 4 + 12 = 16.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
