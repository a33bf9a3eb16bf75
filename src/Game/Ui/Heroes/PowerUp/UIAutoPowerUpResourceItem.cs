namespace Quarnel;

/// <summary>An amount of marks, red if they are missing.</summary>
public sealed class UIAutoPowerUpResourceItem : Component
{
    public Picture? icon;
    public Label? valueLabel;

    public void SetInfo(string iconStr, int value, bool isLack)
    {
        UIUtility.SetImage(icon, iconStr);
        valueLabel.Write(value.ToString());
        valueLabel?.Color = isLack ? UIUtility.LACKING : UIUtility.WHITE;
    }
}
