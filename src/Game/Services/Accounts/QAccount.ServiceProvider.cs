namespace Quarnel;

public static partial class QAccount
{
    /// <summary>One way to know the player. What a provider does not offer, it leaves as it is here.</summary>
    public abstract class ServiceProvider
    {
        /// <summary>Tells the game server whose accounts these are.</summary>
        public abstract string ServiceName { get; }
        /// <summary>The preferred one first.</summary>
        public abstract List<Type> SupportedAccountTypes { get; }
        /// <summary>The start may go on.</summary>
        public abstract bool IsReady { get; }
        public virtual bool IsLogin => true;
        public abstract Type AccountType { get; }
        public virtual string? AccountId => null;
        public virtual string? AccountKey => "";

        /// <summary>The outside service that vouches for the player, and its proof.</summary>
        public virtual string? AuthProvider => null;
        public virtual string? AuthData => null;

        public virtual string? SnsPlatform => null;
        public virtual string? SnsId => null;
        public virtual string? SnsName => null;
        /// <summary>The social account that the game server knows to belong to this one.</summary>
        public virtual string? LoginSnsId => null;
        public virtual bool IsSocialConnected => false;
        /// <summary>The platform's sign-in leads to a further town of the player's as well.</summary>
        public virtual bool KnowsOtherTown => false;

        public abstract bool Login(Type accountType);
        public abstract bool Logout();
        public virtual bool BindAccount(Type accountType, BindAccountResultHandler? callback, bool choosen) => false;
        public virtual bool UnbindAccount(Type accountType, UnbindAccountResultHandler? callback) => false;
        public virtual void SignOut(Type accountType) { }
        /// <summary>Signs in to outside services without asking the player anything.</summary>
        public virtual void SilentAuthSocial() { }

        public virtual void OnQueryingBoundSnsInfoRsp(MsgQueryUserInfoBySnsRsp? rsp) { }
        public virtual void OnLoginRsp(Dictionary<string, object?> responseDict) { }
        public virtual void OnBindAccountRsp(MsgBindAccountRsp? rsp) { }
        public virtual void OnUnbindAccountRsp(ErrorCode errorCode) { }
        public virtual void HandleOnRebind(ErrorCode err) { }

        public virtual void ReportScore(long score, string leaderboard) { }
        public virtual void ShowLeaderboard() { }
        public virtual void ShowAchievement() { }
        public virtual bool IsAuthenticated() => false;
        public virtual bool IsThirdPartyConnected(Type type) => false;
    }
}
