/*
 * Feeds a selector wheel from an exchangeable context. AttachWheel must come first, since LoadCtx
 * throws without a wheel; LoadCtx then swaps the context, clears the old contents and has the
 * wheel refresh. From then on the wheel's two delegates pass updates and selections to the
 * context.
 */
namespace Quarnel;

/// <summary>What a wheel shows.</summary>
public interface ISelectorWheelCtx
{
    Node CreateWheelItem();
    void OnWheelUpdate(Node item, int index);
    void OnWheelSelect(Node item);
    void Reset();
}

/// <summary>Joins a wheel to what it shows, and owns the contents that it puts into the wheel's bare items.</summary>
public sealed class UISelectorWheelCtrl
{
    readonly List<Node> wheelList = [];
    UISelectorWheel? myWheel;
    ISelectorWheelCtx? myCtx;

    public void AttachWheel(UISelectorWheel wheel)
    {
        myWheel = wheel;
        wheel.ItemUpdateDelagate += OnWheelUpdate;
        wheel.ItemSelectedDelagate += OnWheelSelect;
    }

    public void LoadCtx(ISelectorWheelCtx? inCtx, bool reselect)
    {
        if (myWheel is null) throw new InvalidOperationException("Attach a wheel before loading what it shows.");
        myCtx = inCtx;
        inCtx?.Reset();
        UnloadCtx();
        myWheel.RefreshContents(reselect);
    }

    public void UnloadCtx()
    {
        foreach (var content in wheelList) QUtility.ClearChildren(content.Parent);
        wheelList.Clear();
    }

    void OnWheelUpdate(Node item, int index)
    {
        if (myCtx is null) return;
        // An item that is not in the list counts as a bare holder: new content is made, remembered
        // and hung below it, and the context gets that content instead. Remembered content goes
        // straight through.
        if (!wheelList.Contains(item))
        {
            var content = myCtx.CreateWheelItem();
            wheelList.Add(content);
            content.SetParent(item, keepWorld: false);
            content.LocalScale = item.LocalScale;
            content.LocalPosition = Vector3.Zero;
            item = content;
        }
        myCtx.OnWheelUpdate(item, index);
    }

    void OnWheelSelect(Node item) => myCtx?.OnWheelSelect(item);
}
