namespace Quarnel.Ui;

/// <summary>On an element that has other values for narrow or wide screens: applies them when the window changes its shape.</summary>
sealed class ShapedElement : Component
{
    LayoutIndex? m_index;
    Element? m_element;
    ScreenShape m_shape;

    public void Set(LayoutIndex index, Element element)
    {
        m_index = index;
        m_element = element;
        m_shape = ScreenShapes.Now;
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Follow;
        Follow();
    }

    protected override void OnDisabled() => Screen.Resized -= Follow;

    void Follow()
    {
        var shape = ScreenShapes.Now;
        if (m_element is null || shape == m_shape) return;
        m_shape = shape;
        new LayoutBuilder(m_index!).Reshape(Node, m_element);
    }
}
