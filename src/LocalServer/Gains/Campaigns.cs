namespace QV.LocalServer;

/// <summary>What campaigns raise or lower.</summary>
enum CampaignEffect
{
    StoryPoints = 1,
    PracticePoints,
    Trust,
    PairPoints,
    PracticeItems,
    LeagueItems,
    PracticeSuccess,
    ApCost,
    Enhancement,
    RankExperience,
}

static class Campaigns
{
    extension(Visit visit)
    {
        public List<CampaignContentsMaster> RunningCampaigns() =>
            [
                .. visit
                    .Master.CampaignMasterTable.Rows.Where(campaign => Period.Holds(campaign.StartAt, campaign.EndAt, visit.Now))
                    .SelectMany(campaign =>
                        visit.Master.CampaignContentsMasterTable.Rows.Where(content => content.GroupId == campaign.ContentsGroupId)
                    )
                    .Distinct(),
            ];

        /// <summary>A gain with what running campaigns add to it: their values are percent, and the highest counts.</summary>
        public int Raise(int gain, CampaignEffect effect)
        {
            int percent = visit
                .RunningCampaigns()
                .Where(content => content.EffectType == (int)effect)
                .Select(static content => content.EffectValue)
                .Append(100)
                .Max();
            return gain * percent / 100;
        }

        /// <summary>Items come in ones and twos: what a campaign adds short of a whole one is the chance of one more.</summary>
        public int RaiseItems(int number, CampaignEffect effect) => (visit.Raise(100 * number, effect) + visit.Random.Next(100)) / 100;
    }
}
