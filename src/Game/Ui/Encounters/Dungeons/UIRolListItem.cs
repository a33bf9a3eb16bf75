/*
 * Fills one row of the list of doors and answers its two buttons. SetContent keeps the id, which
 * Play hands to the screen above it and TellLock builds into the key of a warning. The locked flag
 * decides which of the two info nodes is seen.
 */
namespace Quarnel;

/// <summary>One door: who waits behind it, and whether the next try is free.</summary>
public sealed class UIRolListItem : Component
{
    public Button btnPlay = null!, btnLock = null!;
    public Picture? icon;
    public Label? rolName, tierValue, triesValue, triesCapacity, labelPlay, labelbonue;
    public Node? unlockInfo, lockInfo;
    public Vector4 labelColor = Vector4.One, labelFreeColor = new(1, 0.921569f, 0.015686f, 1);

    UI3DIcon? ui3DIcon;
    string m_rolId = "";

    public void SetContent(UIRolListItemInfo? info)
    {
        if (info is null) return;
        m_rolId = info.rolId;
        unlockInfo.Show(!info.locked);
        lockInfo.Show(info.locked);
        ShowModel(info.icon);
        UIUtility.SetLocal(rolName, info.name);
        tierValue.Write(info.tier.ToString());
        // A count below zero is shown as 0.
        triesValue.Write(Math.Max(0, info.triesValue).ToString());
        triesCapacity.Write(info.triesCapacity.ToString());
        labelbonue.Write(UIUtility.GetLocal("ROL/TIP_BONUS_TITLE"));
        labelbonue.Show(info.isBonus);
        labelPlay.Write(UIUtility.GetLocal(info.isFree ? "BUILDING/FORTUNETELLER_COST_FREE" : "ROL/GO"));
        labelPlay?.Color = info.isFree ? labelFreeColor : labelColor;
    }

    protected override void OnCreated()
    {
        btnPlay.OnClick.Add(Play);
        btnLock.OnClick.Add(TellLock);
    }

    void Play()
    {
        // The id is empty until SetContent has run, and a press before that is ignored.
        if (m_rolId != "") Node.GetUp<GameScreenRolCityEntrances>()?.OnPlayRoL(m_rolId);
    }

    /// <summary>
    /// The key is in capitals whatever the player's culture: an id "abc" gives
    /// "ROL/ROL_ABC_LOCK_TIP".
    /// </summary>
    void TellLock() => GameUI.Warn($"ROL/ROL_{m_rolId.ToUpperInvariant()}_LOCK_TIP");

    void ShowModel(string model)
    {
        // The 3D icon is made once and then reused when the row is filled again; a row without a
        // picture goes without it.
        if (ui3DIcon == null && icon != null)
        {
            ui3DIcon = Node.Add<UI3DIcon>();
            ui3DIcon.Init(null, icon, autoChangeTo3D: true);
        }
        ui3DIcon.OrNone()?.SetModel(model, null, playAnimation: false);
    }
}
