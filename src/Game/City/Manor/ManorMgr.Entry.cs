/*
 * Takes the player from the request for the city to the loading of its scene. Request sends the
 * message itself or leaves it to an EnterCityHelper; HandleManorEnterRsp stores the merchants and
 * buildings from the answer, and EntryLoading chooses the scene and starts the load that ends in
 * OnManorLoaded. SafeEnterManor joins at EntryLoading without any server data. m_mode is set at
 * the request and read again once the scene has loaded.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    const string CITY = "City", NO_HOLIDAY = "NoHoliday", PREVIEW = "PreviewManor";

    string m_manorUrl = "";
    ManorMode m_mode;

    /// <summary>Asks the server for the city.</summary>
    public void Request(string? customTag, ManorMode mode)
    {
        if (customTag == PREVIEW)
        {
            Preview();
            return;
        }
        m_mode = mode;
        if (mode != ManorMode.Manage) return;
        // A helper that is already on the node goes on with its own requests, so a second call
        // adds none.
        if (!GameCore.Configuration.GetBool("EnterCityHelperEnabled", false)) ManorMessage.SendManorEnterReq();
        else if (Node.Get<EnterCityHelper>() is null) Node.Add<EnterCityHelper>();
    }

    public void HandleManorEnterRsp(MsgManorEnterRsp? rsp)
    {
        if (rsp is null) return;
        var buildings = BuildingBehavior.Instance;
        buildings.ClearBuildingScene();
        // Entries are replaced by name, and merchants that the answer does not mention stay in the
        // list.
        foreach (var store in rsp.timeMerchant) StoreMgr.Instance.merchantList[store.name ?? ""] = store;
        // Has to be set before EntryLoading, which builds the name of the scene from it.
        m_manorUrl = CITY;
        buildings.ResetBuildingInst(rsp.buildings);
        EntryLoading();
        if (rsp.specialEvent is { } special) SpecialEventMgr.Instance.Set(special);
    }

    /// <summary>The server would not let the player in: he gets his city as it was.</summary>
    public void SafeEnterManor()
    {
        Log.Error("Enter Manor (Safe Mode) without update data.");
        m_manorUrl = CITY;
        EntryLoading();
    }

    public static bool InHoliday(string? holiday) => !string.IsNullOrEmpty(holiday) && holiday != NO_HOLIDAY;

    public void EntryLoading()
    {
        // Ends the repeated requests first, so that none goes out while the scene loads.
        EnterCityHelper.OnManorEntered();
        SoundMgr.UnpackAhead(GameCore.Configuration["MusicCity"]);
        SoundMgr.UnpackAhead(GameCore.Configuration["AmbienceCityOutdoor"]);
        var scene = GameCore.Configuration.GetBool("HolidayCityVisualSettingsEnabled", true) ? ChooseLook() : m_manorUrl;
        if (!LevelMgr.Instance.LoadLevelAsync(scene, OnManorLoaded, UIUtility.GetLocal("SCENE_CITY"), this, true)) Log.Warn($"Failed to load manor: {m_manorUrl}");
    }

    public void HandleChanegeThemeRsp(MsgChangeThemeRsp? rsp)
    {
        if (PlayerMgr.GetLocalPlayer()?.CityData is not { } own || rsp?.data is not { } now) return;
        // Restarts if the chosen city differs, with null equal to empty, or if the holiday look
        // has been switched off.
        if ((now.myCurrentCity ?? "") != (own.myCurrentCity ?? "") || own.useHoilday && !now.useHoilday) GameCore.Restart();
        else GameUI.Warn("THEME_SAME_CITY");
    }

    public void HandleManorBuildCancelRsp(MsgManorBuildCancelRsp? rsp) { }
    public void HandleManorGatherRsp(MsgManorGatherRsp? rsp) { }

    static void Preview()
    {
        GameUI.SwitchScreen("Empty");
        BuildingBehavior.Instance.EntryBuildingPreview();
    }

    /// <summary>The city as the player likes it, or as the holiday dresses it.</summary>
    string ChooseLook()
    {
        var config = GameCore.Configuration;
        var holiday = config.GetBool("UseSalePromotionTheme", true) ? SalePromotionMgr.Theme : config["Holiday"];
        var look = InHoliday(holiday) ? holiday : null;
        // Entered unless the player wants the holiday look and there is a holiday. His own city
        // then decides: "Snow" gives "City@Snow", and no choice gives plain "City". A player who
        // wants the holiday "Winter" skips this and gets "City@Winter".
        if (PlayerMgr.GetLocalPlayer()?.CityData is { } city && !(city.useHoilday && InHoliday(holiday)))
        {
            look = city is { useHoilday: false, myCurrentCity: { Length: > 0 } own } ? own : null;
            holiday = look ?? holiday;
        }
        // HolidayController is set up on the first pass at most, because s_isLoad is set below
        // even when there was nothing to set up.
        if (!S.s_isLoad && holiday != NO_HOLIDAY) HolidayController.Init(holiday ?? "");
        S.s_isLoad = true;
        return look is null ? m_manorUrl : $"{m_manorUrl}@{look}";
    }
}
