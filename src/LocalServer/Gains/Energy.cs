namespace QV.LocalServer;

/// <summary>The two kinds of stamina: AP for practice, MP for matches.</summary>
static class Energy
{
    extension(Visit visit)
    {
        public int ApLimit => visit.Master.UserRankMasterTable.FindById(visit.User.rank)?.ApLimit ?? 0;
        public int MpLimit => visit.Master.Setting("MAX_VALUE_MP", 1);
        public int ApMedals => visit.Master.Setting("RECOVERY_AP_CONSUME_MEDAL_NUM", 20);
        public int MpMedals => visit.Master.Setting("RECOVERY_MP_CONSUME_MEDAL_NUM", 20);

        /// <summary>Adds the stamina that has been restored since the last update. The started interval goes on.</summary>
        public void RestoreStamina()
        {
            var user = visit.User;
            (user.ap, user.ap_last_update_at) = visit.Restored(
                user.ap,
                user.ap_last_update_at,
                visit.Master.Setting("RECOVERY_TIME_AP", 60),
                visit.ApLimit
            );
            (user.mp, user.mp_last_update_at) = visit.Restored(
                user.mp,
                user.mp_last_update_at,
                visit.Master.Setting("RECOVERY_TIME_MP", 600),
                visit.MpLimit
            );
        }

        (int Value, string At) Restored(int value, string? at, int seconds, int limit)
        {
            // The stored time can lie ahead, when the clock was fast or the player has travelled west.
            var since = Period.Read(at) is { } then && then < visit.Now ? then : visit.Now;
            int now = Stamina.At(visit.Now, value, since, seconds, limit);
            return (now, now >= limit ? visit.Now.Text() : since.AddSeconds((now - value) * (double)seconds).Text());
        }

        public void SpendAp(int points)
        {
            visit.RestoreStamina();
            visit.User.ap = visit.User.ap >= points ? visit.User.ap - points : throw new Refusal(Code.NotAllowed, "APが足りません");
        }

        public void SpendMp(int points)
        {
            visit.RestoreStamina();
            visit.User.mp = visit.User.mp >= points ? visit.User.mp - points : throw new Refusal(Code.NotAllowed, "MPが足りません");
        }
    }
}
