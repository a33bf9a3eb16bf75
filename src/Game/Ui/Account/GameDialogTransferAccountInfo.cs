/*
 * Shows name, level and stores of the town behind a transfer code, and moves the player in only
 * when he confirms. OnOpen fills the labels and keeps the info, because the code is not shown but
 * is needed again by the confirm button.
 */
namespace Quarnel;

/// <summary>Whose town a code opens.</summary>
public sealed class UITransferAccountInfo
{
    public string name = "", transferCode = "";
    public int level, food, gold, gem;
}

/// <summary>The dialog "ShowGamerInfo": the player looks whether it is the right town before he moves in.</summary>
public sealed class GameDialogTransferAccountInfo : Component, IGameDialog<UITransferAccountInfo>
{
    public Label gamerInfoName = null!, gamerInfoLevel = null!, gamerInfoFood = null!, gamerInfoGold = null!, gamerInfoCrystal = null!;
    public Button btnOk = null!, btnCancel = null!;

    UITransferAccountInfo? m_info;

    public void OnOpen(UITransferAccountInfo info)
    {
        m_info = info;
        gamerInfoName.Text = m_info.name;
        gamerInfoLevel.Text = m_info.level.ToString();
        gamerInfoFood.Text = m_info.food.ToString();
        gamerInfoGold.Text = m_info.gold.ToString();
        gamerInfoCrystal.Text = m_info.gem.ToString();
    }

    protected override void OnCreated()
    {
        // Reads m_info at the click and not when the button is wired, so the town that was opened
        // last is the one confirmed.
        btnOk.OnClick.Add(() => AccountTransferMgr.ConfirmTransfer(m_info?.transferCode));
        btnCancel.OnClick.Add(Close);
    }

    static void Close() => GameUI.CloseDialog("ShowGamerInfo");
}
