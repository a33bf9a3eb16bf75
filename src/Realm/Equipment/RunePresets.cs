/*
 * Keeps a player's rune presets, each a name and a list of rune ids under an index. Every handler
 * reaches them through Of, directly or by way of Stored, which creates the record when it is
 * missing and refreshes its counts. Save replaces what was under the index, while Rename and Load
 * need a preset already saved there. Unlocking a slot costs gems, and loads beyond the day's free
 * ones cost gold.
 */
namespace Quarnel.Realm;

/// <summary>Named lists of runes. Loading one moves nothing here: the client puts the runes on, one request each.</summary>
static class RunePresets
{
    const string LOADS = "rune preset loads";

    /// <summary>Brings the numbers up to date by which the client prices the next slot and the next load.</summary>
    public static DataRunePreset Of(Player player)
    {
        var presets = player.Data.runePresetData ??= new();
        // Taking the larger number gives older players a raised free count, and takes no slot away
        // when the free count is lowered.
        presets.totalIndex = Math.Max(presets.totalIndex, Design.Setting("RunePresetFreeCount"));
        presets.loadTwice = player.TimesToday(LOADS);
        return presets;
    }

    [Answers(MSG_SAVE_PRESET_RUNE_REQ, MSG_SAVE_PRESET_RUNE_RSP)]
    static MsgSavePresetRuneRsp Save(Turn turn, MsgSavePresetRuneReq request)
    {
        var presets = Of(turn.Player);
        if (request.presetRune is not { } preset || preset.index < 1 || preset.index > presets.totalIndex)
            throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        // Two runes for the same slot, or one id given twice, show up as a repeated slot: slots 1,
        // 2, 2 have two distinct values out of three and are refused. An empty list passes here,
        // but Load will not take it.
        var slots = preset.runeId.Select(id => turn.Player.FindRune(id).Rune.slot).ToList();
        if (slots.Distinct().Count() < slots.Count) throw new Refusal(ErrorCode.HERO_RUNE_EXIST_IN_SLOT);
        DemandPlain(preset.soltName);

        // The old preset goes first, so that Stored finds just one under each index.
        presets.runePresets.RemoveAll(old => old.index == preset.index);
        presets.runePresets.Add(preset);
        return new() { presetRune = preset };
    }

    [Answers(MSG_UPDATE_PRESET_RUNE_NAME_REQ, MSG_UPDATE_PRESET_RUNE_NAME_RSP)]
    static MsgUpdatePresetRuneNameRsp Rename(Turn turn, MsgUpdatePresetRuneNameReq request)
    {
        var preset = Stored(turn.Player, request.index);
        DemandPlain(request.name);
        preset.soltName = request.name;
        return new() { index = preset.index, name = preset.soltName };
    }

    /// <summary>The request says how many slots the player believes he has, so a double tap buys one.</summary>
    [Answers(MSG_UNLCOK_RUNE_PRESET_REQ, MSG_UNLCOK_RUNE_PRESET_RSP)]
    static MsgUnlockPresetRuneRsp Unlock(Turn turn, MsgUnlockPresetRuneReq request)
    {
        var presets = Of(turn.Player);
        // A count that differs is answered with the true one and costs nothing.
        if (request.totalIndex != presets.totalIndex) return new() { totalIndex = presets.totalIndex };
        if (presets.totalIndex >= Design.Setting("RunePresetMaxCount")) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        var bought = presets.totalIndex - Design.Setting("RunePresetFreeCount");
        // Each slot costs one step more than the last: with 2 free slots, 4 in all and a scale of
        // 100, the fifth costs 100 * (2 + 1) = 300.
        turn.Player.Pay(GameThing.GameGemCurrency, Design.Setting("GemUnlockScale") * (bought + 1));
        presets.totalIndex++;
        return new() { totalIndex = presets.totalIndex };
    }

    [Answers(MSG_LOAD_PRESET_RUNE_REQ, MSG_LOAD_PRESET_RUNE_RSP)]
    static MsgLoadPresetRuneRsp Load(Turn turn, MsgLoadPresetRuneReq request)
    {
        var player = turn.Player;
        var preset = Stored(player, request.loadIndex);
        if (preset.runeId.Count == 0) throw new Refusal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER);
        // The load now asked for is counted in: with 3 free and 3 already made, 3 + 1 - 3 = 1, the
        // first to be paid.
        var paidLoads = player.TimesToday(LOADS) + 1 - Design.Setting("RunePresetFreeLoadCount");
        if (paidLoads > 0) player.Pay(GameThing.GameGoldCurrency, ItemAnswers.Price(paidLoads, "RunePresetLoadCostBase"));
        player.CountToday(LOADS);
        return new() { loadTwice = player.TimesToday(LOADS), preset = preset };
    }

    static RunePreset Stored(Player player, int index) =>
        Of(player).runePresets.Find(preset => preset.index == index) ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);

    static void DemandPlain(string name)
    {
        if (!Names.IsPlain(name)) throw new Refusal(ErrorCode.PLAYER_NAME_VALUE_INVAILD);
    }
}
