/*
 * Keeps a list of strings and tells the UIWrapListHelper its length after each change; the helper
 * calls back UpdateItem to fill a node for an index. OnCreated makes the first entries and wires
 * the buttons, OnEnabled hands over the callback and shows the list. Adding and removing pass
 * false to RefreshCount, while starting over and enabling pass true.
 */
namespace Quarnel;

/// <summary>For developers: tries a recycled list with made-up entries.</summary>
public sealed class UIUtilTestPanel : Component
{
    public UIWrapListHelper uiWrapListHelper = null!;
    public int testCount = 100;
    public Button? btnAdd, btnTop, btnClear, btnRemove, btnReset;
    /// <summary>The share of the way to which the jump leads.</summary>
    public float jumpValue;

    readonly List<string> m_testStrList = [];

    protected override void OnCreated()
    {
        Generate(testCount);
        btnAdd?.OnClick.Add(Add);
        btnRemove?.OnClick.Add(Remove);
        btnTop?.OnClick.Add(Jump);
        btnClear?.OnClick.Add(() => StartWith(0));
        btnReset?.OnClick.Add(() => StartWith(testCount));
    }

    protected override void OnEnabled()
    {
        uiWrapListHelper.OnRenderEvent = UpdateItem;
        uiWrapListHelper.RefreshCount(m_testStrList.Count, true);
    }

    void UpdateItem(Node item, int index)
    {
        item.Name = $"test_{index}";
        item.GetDown<Label>().Write(m_testStrList[index]);
    }

    void Generate(int count)
    {
        // The number is the list's length at that moment, not a lasting identity: with entries 0
        // to 99 and entry 5 removed, the next one is again called WrapTestCount:99.
        for (var i = 0; i < count; i++) m_testStrList.Add($"WrapTestCount:{m_testStrList.Count}");
    }

    void Add()
    {
        Generate(1);
        uiWrapListHelper.RefreshCount(m_testStrList.Count, false);
    }

    void Remove()
    {
        if (m_testStrList.Count == 0) return;
        m_testStrList.RemoveAt(Whim.Int(0, m_testStrList.Count - 1));
        uiWrapListHelper.RefreshCount(m_testStrList.Count, false);
    }

    void Jump()
    {
        // Without a scroll view the jump counts as horizontal.
        if (uiWrapListHelper.scrollView is { Movement: Movement.Vertical }) uiWrapListHelper.DragScroll(0, jumpValue, false);
        else uiWrapListHelper.DragScroll(jumpValue, 0, false);
    }

    void StartWith(int count)
    {
        m_testStrList.Clear();
        Generate(count);
        uiWrapListHelper.RefreshCount(m_testStrList.Count, true);
    }
}
