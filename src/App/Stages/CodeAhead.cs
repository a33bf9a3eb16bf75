using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Quarnel.Cli;

/// <summary>
/// Has the runtime load, link and compile what showing a view will call, without calling any of it.
/// Machine code that was built ahead is still linked at its first call, and generic code over our own values is only compiled then.
/// </summary>
sealed class CodeAhead
{
    const BindingFlags OWN = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    const int DEEPEST = 7;      // calls; further down lies the whole game

    readonly Dictionary<short, OpCode> m_codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);
    readonly Assembly[] m_ours;
    readonly ILookup<string, MethodInfo> m_virtuals;
    readonly HashSet<MethodBase> m_seen = [];

    public CodeAhead(params Assembly[] ours)
    {
        m_ours = ours;
        m_virtuals = ours.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetMethods(OWN)).Where(static method => method is { IsVirtual: true, IsAbstract: false })
            .ToLookup(static method => method.Name);
    }

    /// <summary>Starts from the virtual methods of these names, and answers all that it made ready.</summary>
    public IReadOnlySet<MethodBase> Prepare(params string[] names)
    {
        List<MethodBase> level = [.. names.SelectMany(name => m_virtuals[name]).Where(m_seen.Add)];
        for (var depth = 0; depth <= DEEPEST; depth++)
        {
            level.ForEach(Prepare);
            if (depth == DEEPEST) break;
            var called = level.Where(IsFollowed).SelectMany(CallsOf).SelectMany(WithOverrides).SelectMany(WithConstructors);
            level = [.. called.Where(m_seen.Add)];
        }
        return m_seen;
    }

    static void Prepare(MethodBase method)
    {
        if (method.IsAbstract || method.ContainsGenericParameters || method.GetMethodBody() is null) return;
        if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();     // without an entry point of its own it would be passed over
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. ArgumentsOf(method).Select(static type => type.TypeHandle)]);
    }

    bool IsFollowed(MethodBase method) => IsOurs(method) || ArgumentsOf(method).Any(type => type.IsValueType && m_ours.Contains(type.Assembly));

    bool IsOurs(MethodBase method) => m_ours.Contains(method.Module.Assembly);

    IEnumerable<MethodBase> WithOverrides(MethodBase method)
    {
        if (!method.IsVirtual || !IsOurs(method)) return [method];
        return [method, .. m_virtuals[method.Name].Where(other => other.DeclaringType!.IsAssignableTo(method.DeclaringType))];
    }

    /// <summary>Components and states are made by their type, so no call names their constructors.</summary>
    static IEnumerable<MethodBase> WithConstructors(MethodBase method) =>
        [method, .. OwnArgumentsOf(method).Select(static type => type.GetConstructor([])).OfType<MethodBase>()];

    /// <summary>A named method that is only handed over is a handler: it runs at some later time.</summary>
    IEnumerable<MethodBase> CallsOf(MethodBase method)
    {
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < body.Length;)
        {
            var code = m_codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            if (code.OperandType == OperandType.InlineMethod
                && method.Module.ResolveMethod(BitConverter.ToInt32(body, at), method.DeclaringType?.GenericTypeArguments, OwnArgumentsOf(method)) is { } called
                && (code != OpCodes.Ldftn || called.Name.StartsWith('<'))) yield return called;
            at += OperandSize(code.OperandType, body, at);
        }
    }

    static int OperandSize(OperandType operand, byte[] body, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
        _ => 4,
    };

    static Type[] OwnArgumentsOf(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    static Type[] ArgumentsOf(MethodBase method) => [.. method.DeclaringType?.GenericTypeArguments ?? [], .. OwnArgumentsOf(method)];
}
