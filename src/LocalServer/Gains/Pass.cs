namespace QV.LocalServer;

/// <summary>The pass is a standing bonus of every account. The match result prints its rate.</summary>
static class Pass
{
    public const int Id = 1;
    const int WholeRate = 10_000;

    extension(Visit visit)
    {
        /// <summary>The gain of a match or a course with campaigns and pass, rounded to the nearest. The pass's rate is in hundredths of a percent.</summary>
        public int RaiseWithPass(int gain, CampaignEffect effect) => visit.RaiseByPass(visit.Raise(gain, effect));

        public int RaiseByPass(int gain) => (int)(((long)gain * visit.RateOfPass + WholeRate / 2) / WholeRate);

        /// <summary>What the pass makes of one.</summary>
        public float FactorOfPass => (float)visit.RateOfPass / WholeRate;

        int RateOfPass => visit.Master.SubscriptionMasterTable.FindById(Id)?.EffectRate ?? WholeRate;
    }
}
