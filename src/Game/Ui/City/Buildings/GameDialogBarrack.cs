/*
 * Shows the dialogs of a barrack: its description, its upgrade, its troops, and the offer to
 * finish their training. Each SetInfo first lets the base class store the record and show the
 * common part, and adds the troop's numbers only if the record is a UIBuildingInfoBarrack.
 * GameDialogBarrack passes its record on to the finishing dialog, which fetches a fresh one every
 * second and closes itself once nothing is in training.
 */
namespace Quarnel;

public sealed class GameDialogBarrackInfo : GameDialogBuildingInfo
{
    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoBarrack) Log.Info("Passby of dialog \"BarrackInfo\" should be UIBuildingInfoBarrack");
    }
}

public sealed class GameDialogBarrackUpgrade : GameDialogBuildingUpgrade
{
    public Label? labelMax, labelMaxNext;

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        // A barrack whose troop is null fails this pattern too and gets the same message.
        if (info is not UIBuildingInfoBarrack { troop: { } troop })
        {
            Log.Info("Passby of dialog \"BarrackUpgrade\" should be UIBuildingInfoBarrack");
            return;
        }
        labelMax?.Text = troop.maxCount.ToString();
        // Shows the gain, not the new total: from 20 to 25 reads "+5".
        labelMaxNext?.Text = $"+{troop.maxCountNext - troop.maxCount}";
    }
}

/// <summary>The troops of a barrack, and those in training.</summary>
public sealed class GameDialogBarrack : GameDialogBuilding, IGameDialog<UIBuildingInfoBarrack>
{
    public Label? labelCapacity, labelNotTrainingTip;
    public Node? trainRoot;
    public UIBarrackTroopPanel? trainPanel;

    public void OnOpen(UIBuildingInfoBarrack info) => SetInfo(info);

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoBarrack { troop: { } troop }) return;
        trainPanel?.SetInfo(troop);
        // The count is red when the barrack is full and blue otherwise; the second colour code
        // turns the slash and the maximum white.
        labelCapacity?.Text = UIUtility.Format(troop.IsFull ? "[ff0000]{0}[ffffff]/{1}" : "[2cb3ff]{0}[ffffff]/{1}", troop.currentCount, troop.maxCount);
        trainRoot.Show(troop.trainingCount > 0);
        labelNotTrainingTip.Show(troop.trainingCount < 1);
    }

    /// <summary>From the panel.</summary>
    public void OnButtonFinishClick() =>
        GameUI.OpenDialog("BarrackFinishTraining", new GameDialogBarrackFinishTraining.DialogInfo { building = m_info }, "dialog_barrack_btn_finish");
}

public sealed class GameDialogBarrackFinishTraining : GameDialogBuilding, IGameDialog<GameDialogBarrackFinishTraining.DialogInfo>
{
    /// <summary>
    /// The building may be null: the dialog then shows no data, and OnFrame has nothing to refresh.
    /// </summary>
    public sealed class DialogInfo { public UIBuildingInfo? building; }

    const float REFRESH = 1;

    public Label? labelMessage;
    public UIBarrackTroopPanel? trainPanel;

    float m_nextUpdateTime;

    public void OnOpen(DialogInfo info)
    {
        m_nextUpdateTime = Clock.Now + REFRESH;
        SetInfo(info.building);
    }

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIBuildingInfoBarrack barrack) return;
        labelMessage?.Text = UIUtility.GetLocal("BARRACKS_FINISH_TRAINING_DLG_MESSAGE");
        if (barrack.troop is not { } troop) return;
        trainPanel?.SetInfo(troop);
        // This also runs from OnOpen, so a dialog opened with nothing in training closes straight
        // away.
        if (troop.trainingCount <= 0) GameUI.CloseDialog(DialogName);
    }

    protected override void OnFrame()
    {
        if (Clock.Now < m_nextUpdateTime) return;
        m_nextUpdateTime = Clock.Now + REFRESH;
        // SetInfo replaces m_info, so the next refresh asks the fresh record's provider. If none
        // comes back, the old numbers stay and the next try is a second later.
        if (m_info?.infoProvider?.GetBuildingInfo(m_info.type) is { } fresh) SetInfo(fresh);
    }
}
