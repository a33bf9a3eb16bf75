namespace Quarnel;

public sealed partial class UIHeroAwakening : Component
{
    /// <summary>Answers whether there is anything to show.</summary>
    public bool SetInfo(UIHeroInfo info) => false;
}

public sealed partial class UILongPressShowAwakeningDetail : Component
{
    public void SetInfo(string awakeningType, string heroId) { }
}
