namespace Quarnel.Ui;

/// <summary>What an element's settings come to: which members of which components get which values. Worked out once.</summary>
sealed class ElementPlan
{
    readonly List<Mistake> m_mistakes = [];
    readonly List<Assignment> m_all = [];

    public ElementPlan(LayoutIndex index, Element element, Type[] targets, Predicate<string> isMeantOtherwise)
    {
        Targets = targets;
        var values = new Values(index);
        foreach (var setting in element.Settings)
            if (!isMeantOtherwise(setting.Name)) Add(setting, values);
    }

    public Type[] Targets { get; }
    public IReadOnlyList<Assignment> All => m_all;
    public IReadOnlyList<Mistake> Mistakes => m_mistakes;

    /// <summary>Whether the member has a value of its own on some screens.</summary>
    public bool IsShaped(Member member) => m_all.Exists(a => a.Member == member && a.Setting.Shape != ScreenShape.Any);

    void Add(Setting setting, Values values)
    {
        var isTaken = false;
        for (var i = 0; i < Targets.Length; i++)
        {
            if ((Member.Find(Targets[i], setting.Name) ?? Member.Find(Targets[i], Capital(setting.Name))) is not { } member) continue;
            var value = values.Read(member.Type, setting.Value);
            if (setting.Value.StartsWith('#') && value is null or string) value = new Reference(setting.Value[1..]);       // else it is a colour
            if (value is not null) m_all.Add(new(i, member, value, setting));
            else Wrong(setting, $"{Targets[i].Name}.{member.Name}: '{setting.Value}' is no {Readable(member.Type)}");
            if (setting.Name != "pivot") return;        // a grid with a place has two: its rectangle's and its cells'
            isTaken = true;
        }
        if (isTaken) return;
        var isOnlyOne = Targets.Length == 1;
        Wrong(setting, isOnlyOne ? $"{Targets[0].Name} has no field '{setting.Name}'" : $"unknown attribute '{setting.Name}'");
    }

    void Wrong(Setting setting, string what) => m_mistakes.Add(new(setting.Place, what));

    static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    static string Readable(Type type) => (Nullable.GetUnderlyingType(type) ?? type).Name switch
    {
        nameof(Int32) => "whole number",
        nameof(Single) or nameof(Double) => "number",
        nameof(Boolean) => "0 or 1",
        nameof(Vector4) => "colour",
        var name => name,
    };
}

/// <summary>A value for a member of one of an element's components.</summary>
sealed record Assignment(int Target, Member Member, object Value, Setting Setting);

/// <summary>Another element, by the name of its field or node.</summary>
sealed record Reference(string Name);
