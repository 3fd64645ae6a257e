namespace QV.LocalServer;

/// <summary>The pass, a permanent bonus that every account has. The match result shows its rate.</summary>
static class Pass
{
    public const int Id = 1;
    const int WholeRate = 10_000;

    extension(Visit visit)
    {
        /// <summary>
        /// Applies campaigns and the pass to the gain of a match or a course. The pass's rate is in hundredths of a percent.
        /// </summary>
        public int RaiseWithPass(int gain, CampaignType effect) => visit.RaiseByPass(visit.Raise(gain, effect));

        public int RaiseByPass(int gain) => (int)(((long)gain * visit.RateOfPass + WholeRate / 2) / WholeRate);

        /// <summary>The rate of the pass as a factor.</summary>
        public float FactorOfPass => (float)visit.RateOfPass / WholeRate;

        int RateOfPass => visit.Master.SubscriptionMasterTable.FindById(Id)?.EffectRate ?? WholeRate;
    }
}
