/*
 * Answers requests about sign-ins, transfer codes and recovery codes, each within a Turn that
 * gives the records, the player and the time. Binding ties a sign-in to the current town and may
 * offer another town of the same sign-in. A transfer runs over two devices: GiveCode makes a code
 * on one, then TellWhose shows its town on the other and Move hands out a key to it. Most failures
 * throw a Refusal with an error code, while Bind reports its own in the reply's status.
 */
using static net.quarnel.proto.ErrorCode;

namespace Quarnel.Realm;

/// <summary>How a town is found from other devices. What holds a key or a code is marked, so that the stored replies give nothing away.</summary>
static class AccountAnswers
{
    [Answers(MSG_BIND_ACCOUNT_REQ, MSG_BIND_ACCOUNT_RSP)]
    static MsgBindAccountRsp Bind(Turn turn, MsgBindAccountReq request)
    {
        var (records, player) = (turn.Records, turn.Player.Number);
        var reply = new MsgBindAccountRsp { status = "ERROR", authProvider = request.authProvider, snsId = request.snsId };
        // A wrong key or an unproven sign-in leaves the status at ERROR, and nothing has been
        // written yet. A missing snsId is tested as an empty text.
        if (!Keys.Fits(records, player, request.puid, request.password) || !SignIns.IsProven(request.authProvider, request.authData, request.snsId ?? "")) return reply;
        turn.HoldsSecrets = true;
        // The key is echoed from the request, since the realm has only its hash and could not look
        // it up.
        reply.currentAccount = Describe(turn, new(request.puid, request.password));
        SignIns.Bind(records, request.snsId!, player);
        if (FindOther(turn, request.snsId!) is not { } other)
        {
            reply.status = "CONNECT";
            return reply;
        }
        reply.status = "CONFLICT_CHOOSE";
        // Keys offered earlier in this session and never used go first, so that repeated requests
        // don't pile them up. After Keys.New this would delete the new key too, as it has the same
        // origin.
        Keys.ForgetUnused(records, turn.Session);
        reply.otherAccount = Describe(turn, Keys.New(records, other, turn.Session));
        return reply;
    }

    [Answers(MSG_UNBIND_ACCOUNT_REQ, MSG_UNBIND_ACCOUNT_RSP)]
    static void Unbind(Turn turn, MsgUnbindAccountReq request)
    {
        // The provider only decides whether the request is accepted; the unbinding goes by the
        // player's number.
        if (!SignIns.IsKnown(request.authProvider)) throw new Refusal(INCOMPLETE_REQUEST);
        SignIns.Unbind(turn.Records, turn.Player.Number);
    }

    /// <summary>
    /// Unlike Bind, it refuses by exception and looks for no other town.
    /// </summary>
    [Answers(MSG_REBIND_ACCOUNT_REQ, MSG_REBIND_ACCOUNT_RSP)]
    static void Rebind(Turn turn, MsgRebindAccountReq request)
    {
        if (!SignIns.IsKnown(request.authProvider)) throw new Refusal(REBIND_ACCOUNT_NOT_SUPPORT);
        if (!SignIns.IsProven(request.authProvider, request.authData, request.snsId ?? "")) throw new Refusal(REBIND_ACCOUNT_FAIL);
        SignIns.Bind(turn.Records, request.snsId!, turn.Player.Number);
    }

    [Answers(MSG_TRANSFER_ACCOUNT_CODE_REQ, MSG_TRANSFER_ACCOUNT_CODE_RSP)]
    static MsgTransferCodeRsp GiveCode(Turn turn, MsgTransferCodeReq request)
    {
        // The new code voids the player's earlier transfer code, along with the unused keys that
        // came from it.
        if (!Keys.Fits(turn.Records, turn.Player.Number, request.puid, request.pass)) throw new Refusal(TRANSFER_CODE_REQ_FAIL);
        turn.HoldsSecrets = true;
        var (code, until) = AccountCodes.New(turn.Records, turn.Player.Number, recovers: false, turn.Now);
        return new() { code = code, endTime = (int)until.ToUnixTimeSeconds() };
    }

    [Answers(MSG_TRANSFER_ACCOUNT_INFO_REQ, MSG_TRANSFER_ACCOUNT_INFO_RSP)]
    static MsgTransferInfoRsp TellWhose(Turn turn, MsgTransferInfoReq request)
    {
        // Only looks: the code is neither tied nor used up, so Move can still take it afterwards.
        var data = turn.Look(DemandAlive(turn, request.code).Player);
        return new()
        {
            name = data.name, level = data.level, gem = data.gemCurrency,
            food = data.resources[(int)ResourceType.ResFoodCurrency], gold = data.resources[(int)ResourceType.ResGoldCurrency],
        };
    }

    /// <summary>The town that is left behind stays as it is, and the sign-in knows both. The code waits for the first login, so that a lost reply loses nothing.</summary>
    [Answers(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ, MSG_TRANSFER_ACCOUNT_CONFIRM_RSP)]
    static MsgTransferConfirmRsp Move(Turn turn, MsgTransferConfirmReq request)
    {
        var code = DemandAlive(turn, request.code);
        if (!SignIns.IsProven(request.authProvider, request.authData, request.snsId)) throw new Refusal(TRANSFER_CODE_CONFIRM_FAIL);
        // The first confirmation ties the code to its sign-in. The same sign-in may confirm again
        // and gets another key, but a different one is refused from then on.
        if (code.SignIn != "" && code.SignIn != request.snsId) throw new Refusal(TRANSFER_CODE_PLARFORM_CONFLICT);
        turn.HoldsSecrets = true;
        AccountCodes.Tie(turn.Records, code, request.snsId);
        foreach (var town in (long[])[turn.Player.Number, code.Player]) SignIns.Bind(turn.Records, request.snsId, town);
        // The code's hash becomes the key's origin. By it the first login finds the code and
        // deletes it, and a code that is replaced takes its unused keys along.
        var (account, key) = Keys.New(turn.Records, code.Player, code.Hash);
        return new() { uid = account, pass = key, type = "Express" };
    }

    [Answers(MSG_RECOVER_ACCOUNT_REQ, MSG_RECOVER_ACCOUNT_RSP)]
    static MsgRecoverAccountRsp Recover(Turn turn, MsgRecoverAccountReq request)
    {
        // Unknown, used and expired codes all come back as null and get the same refusal. The
        // first login with the key drops the town's other keys, its sessions, its codes and its
        // sign-ins.
        if (AccountCodes.Recover(turn.Records, request.code, turn.Now) is not { } found) throw new Refusal(RECOVER_CODE_INFO_NOT_FOUND);
        turn.HoldsSecrets = true;
        return new() { uid = found.Account, pass = found.Key };
    }

    /// <summary>A report, from which nothing follows: a sign-in is bound only with its proof.</summary>
    [Answers(MSG_USER_UPDATE_ACCOUNT_INFO_REQ, MSG_USER_UPDATE_ACCOUNT_INFO_RSP)]
    static void Hear(Turn turn) { }

    [Answers(MSG_QUERY_USER_INFO_BY_SNS_REQ, MSG_QUERY_USER_INFO_BY_SNS_RSP)]
    static MsgQueryUserInfoBySnsRsp TellAccount(Turn turn, MsgQueryUserInfoBySnsReq request)
    {
        // The sign-in must belong to the asking player, and the reply then describes his own town.
        if (!SignIns.BelongsTo(turn.Records, request.platform, request.snsid, turn.Player.Number)) throw new Refusal(PLAYER_NOT_EXIST);
        var data = turn.Player.Data;
        return new() { platform = request.platform, snsid = request.snsid, context = request.context, userId = data.userId, name = data.name, level = data.level };
    }

    /// <summary>The town to which the sign-in leads on. One in which nothing was ever won is only offered to whoever has just left it for another such.</summary>
    static long? FindOther(Turn turn, string signIn)
    {
        var others = SignIns.OthersThan(turn.Records, signIn, turn.Player.Number);
        var offered = others.FindAll(town => turn.Look(town).exp > 0);
        // New players get the highest number plus one, so a lower number is an older town. If 1003
        // and 1007 are both without exp, 1007 is offered 1003 but 1003 isn't offered 1007, and the
        // two can't send a player back and forth.
        if (offered is [] && turn.Player.Data.exp == 0) offered = others.FindAll(town => town < turn.Player.Number);
        return offered is [var next, ..] ? next : null;
    }

    /// <summary>
    /// The checks shared by TellWhose and Move. A code is dead from the very second of its end, and
    /// one for the player's own town is refused.
    /// </summary>
    static AccountCode DemandAlive(Turn turn, string typed)
    {
        if (AccountCodes.Find(turn.Records, typed, recovers: false) is not { } code) throw new Refusal(TRANSFER_CODE_INFO_NOT_FOUND);
        if (code.Until <= turn.Now) throw new Refusal(TRANSFER_CODE_NOT_ALIVE);
        return code.Player == turn.Player.Number ? throw new Refusal(TRANSFER_CODE_ALREADY_LINKED) : code;
    }

    static BindAccountInfo Describe(Turn turn, AccountKey account)
    {
        // The account has to be a player's number in digits: Keys.New writes it so, and Keys.Fits
        // has compared the one from the request.
        var data = turn.Look(long.Parse(account.Account));
        return new() { puid = account.Account, password = account.Key, playerName = data.name, playerLevel = data.level };
    }
}
