/*
 * Checks how a message sent by name finds its methods: which overload fits, who on the way up
 * hears it, and that private and inherited methods count. The constructor hangs a Diary on node A
 * and empties it, so its words come from messages alone. Send and SendUp return how many receivers
 * they reached.
 */
namespace Quarnel.Tests;

public abstract class Listener : Component
{
    public string Heard { get; private set; } = "";
    /// <summary>
    /// Private in the base class, where reflection on the derived type alone wouldn't find it.
    /// </summary>
    void OnSecret() => Heard += "secret";
    protected virtual void OnOpen(object? what) => Heard += "base";
}

public sealed class KeenListener : Listener
{
    protected override void OnOpen(object? what) => base.OnOpen(what);
}

public sealed class MessageTests : WorldTest
{
    readonly Diary m_diary;

    public MessageTests()
    {
        m_diary = new Node("A").Add<Diary>();
        m_diary.Take();
    }

    [Theory]
    [InlineData("OnItem", "x", "text x")]
    [InlineData("OnItem", 3, "number 3")]
    [InlineData("OnItem", 2.5f, "nothing")]
    [InlineData("OnItem", null, "nothing")]
    [InlineData("OnText", 3, "")]
    [InlineData("OnNobody", 3, "")]
    public void A_message_finds_the_fitting_overload(string method, object? arg, string heard)
    {
        // The node below has no components, so the message must climb to A. An argument that fits
        // no overload falls back to the one without parameters; OnText has none such, so 3 reaches
        // nobody.
        Assert.Equal(heard == "" ? 0 : 1, new Node("below", m_diary.Node).SendUp(method, arg));
        Assert.Equal(heard, m_diary.Take());
    }

    [Fact]
    public void Everybody_on_the_way_up_hears_it_though_the_sender_is_off()
    {
        var middle = new Node("middle", m_diary.Node) { Active = false };
        middle.Add<Diary>();
        middle.Add<KeenListener>();
        // The two are the diaries on middle and A; KeenListener has no OnItem.
        Assert.Equal(2, new Node("below", middle).SendUp("OnItem", 1));
        // Send stays on its node: the listener that has OnSecret sits below.
        Assert.Equal(0, m_diary.Node.Send("OnSecret"));
    }

    [Fact]
    public void Private_and_inherited_methods_count_and_an_overridden_one_once()
    {
        var listener = m_diary.Node.Add<KeenListener>();
        listener.Node.Send("OnSecret");
        listener.Node.Send("OnOpen", 1);
        // Were the overridden OnOpen called for both classes, "base" would stand here twice.
        Assert.Equal("secretbase", listener.Heard);
    }

    [Fact]
    public void A_fault_in_a_receiver_is_logged()
    {
        m_diary.Node.Send("OnBroken");
        Expect("broken on purpose");
    }

    [Fact]
    public void A_message_makes_no_garbage()
    {
        var node = new Node("quiet");
        node.Add<Silent>();
        Assert.Equal(0, Garbage(() => { for (var i = 0; i < 1000; i++) node.Send("OnTap"); }));
    }

    sealed class Silent : Component { void OnTap() { } }
}
