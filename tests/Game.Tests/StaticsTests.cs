/*
 * Guards the rule that static fields carry nothing from one World to the next. Statics.Mutable
 * yields one text for each field it objects to, and it is first run over whole assemblies, where
 * it must find nothing. Then it is run over two nested sample classes: in Planted it must name
 * each member, in Harmless it must stay silent, so that the check itself is checked.
 */
using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Reflection;

namespace Quarnel.Tests;

public sealed class StaticsTests
{
    [Theory]
    [InlineData("Quarnel.Engine")]
    [InlineData("Quarnel.Ui")]
    [InlineData("Quarnel.Game")]
    public void No_static_field_can_carry_anything_from_one_World_to_another(string assembly) =>
        Assert.Equal("", string.Join("\n", Statics.Mutable(Assembly.Load(assembly))));

    [Fact]
    public void Planted_faults_are_found_and_constants_pass()
    {
        // The name is cut from the text before the first colon and after the last dot there, so
        // "A.Planted.Set: x" gives "Set". The order must be that of the declarations in Planted.
        Assert.Equal(["Set", "Property", "List", "Array", "Boxed", "Frozen", "Open"], Statics.Mutable(typeof(Planted)).Select(found => found.Split(':')[0].Split('.')[^1]));
        Assert.Empty(Statics.Mutable(typeof(Harmless)));
    }

    sealed class Box { public int Value; }
    sealed record Fixed(string Name, int Value);

    static class Planted
    {
        public static int Set;
        /// <summary>
        /// An auto property keeps its value in a hidden static field, and the finding must still
        /// bear the property's name.
        /// </summary>
        public static int Property { get; set; }
        public static readonly List<int> List = [];
        public static readonly int[] Array = [];
        public static readonly Box Boxed = new();
        /// <summary>
        /// The set itself is frozen, but a Box in it could still be changed.
        /// </summary>
        public static readonly FrozenSet<Box> Frozen = [];
        /// <summary>
        /// A field declared as object may hold anything, so readonly proves nothing about it.
        /// </summary>
        public static readonly object Open = new();
    }

    static class Harmless
    {
        public const int NUMBER = 1;
        public static readonly string Text = "a";
        public static readonly FrozenSet<string> Names = ["a"];
        public static readonly ImmutableArray<int> Numbers = [1];
        public static readonly Fixed Record = new("a", 1);
        public static readonly TimeSpan Length = TimeSpan.FromSeconds(1);
        public static readonly Func<int, int> Next = n => n + 1;
        /// <summary>
        /// A dictionary can change just as the List in Planted can; the attribute with its reason
        /// is what lets it pass.
        /// </summary>
        [ProcessWide("a cache for this test")] public static readonly Dictionary<int, int> Cache = [];
    }
}
