/*
 * Tests the fakes that Fake.Of makes from nothing but an interface. The tests call through the
 * interface, then Fake.Behind gives the record of those calls, and Fake.Raise fires an event by
 * its name.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class FakeTests
{
    public sealed class Quest { public string name = ""; public int count; public List<string> rewards = []; public Quest? next; }

    public interface IQuests
    {
        event Action<int> OnUpdate;
        bool IsLocked { get; }
        List<Quest> All(int tab);
        void Finish(string id);
    }

    [Fact]
    public void Every_member_answers_something_that_can_be_shown()
    {
        var quests = Fake.Of<IQuests>(fake => fake.On["IsLocked"] = _ => false);

        var all = quests.All(1);
        quests.Finish("7");

        // Nothing was set up for All, so the fake makes up three quests: a string holds its
        // field's own name, a number is 3 and a list has three entries.
        Assert.Equal([("name", 3, 3), ("name", 3, 3), ("name", 3, 3)], all.Select(quest => (quest.name, quest.count, quest.rewards.Count)));
        Assert.False(quests.IsLocked);
        // A property read counts as a call, even one with an answer of its own.
        Assert.Equal(["All", "Finish", "IsLocked"], Fake.Behind(quests).Calls);
    }

    [Fact]
    public void Events_are_raised_by_name_until_somebody_leaves()
    {
        var quests = Fake.Of<IQuests>();
        var heard = 0;
        void Hear(int by) => heard += by;

        quests.OnUpdate += Hear;
        Fake.Raise(quests, "OnUpdate", 5);
        quests.OnUpdate -= Hear;
        Fake.Raise(quests, "OnUpdate", 5);

        Assert.Equal(5, heard);
    }
}
