namespace QV.LocalServer;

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

        /// <summary>Applies the running campaigns to a gain. Their values are percentages, of which the highest counts.</summary>
        public int Raise(int gain, CampaignType effect)
        {
            int percent = visit
                .RunningCampaigns()
                .Where(content => content.EffectType == (int)effect)
                .Select(static content => content.EffectValue)
                .Append(100)
                .Max();
            return gain * percent / 100;
        }

        /// <summary>
        /// Applies the running campaigns to a number of items. Drops are small numbers, so a fraction of an item becomes the chance of one
        /// more.
        /// </summary>
        public int RaiseItems(int number, CampaignType effect) => (visit.Raise(100 * number, effect) + visit.Random.Next(100)) / 100;
    }
}
