namespace QV.LocalServer;

/// <summary>A player's answer to the fan community. Its id is that of the player.</summary>
sealed class CommunityConsent : UserBaseVO
{
    /// <summary>The digest of the secret in the address of the consent page. It is valid for one choice.</summary>
    public string ticket = "";
    public bool is_selected;
    public bool is_allowed;
}

/// <summary>The consent for the fan community. After the community has opened, players are asked until they have chosen.</summary>
static class CommunityCalls
{
    public static void Register(Rules rules)
    {
        rules.Add("plumery/check", Check);
        rules.Add("plumery/content", static visit => new PlumeryContentResponseVO { action = new() { url = NewPage(visit) } });
        rules.Add(
            "plumery/receiver",
            static visit => new PlumeryReceiverResponseVO { action = new() { is_idfa_permission = ConsentOf(visit).is_allowed } }
        );
    }

    static CommunityConsent ConsentOf(Visit visit) =>
        visit.Shared<CommunityConsent>().Find(row => row.id == visit.Player, () => new() { id = (int)visit.Player });

    static PlumeryCheckResponseVO Check(Visit visit)
    {
        var consent = ConsentOf(visit);
        bool isAsked = !consent.is_selected && Period.HasBegun(visit.Master.Setting("PLUMERY_OPEN_AT"), visit.Now);
        return new()
        {
            action = new()
            {
                plumery_info = new()
                {
                    is_plumery_selected = consent.is_selected,
                    is_idfa_permission = consent.is_allowed,
                    url = isAsked ? NewPage(visit) : "",
                },
            },
        };
    }

    static string NewPage(Visit visit)
    {
        string ticket = Accounts.NewSecret();
        ConsentOf(visit).ticket = Accounts.Digest(ticket);
        return $"{visit.Server.Addresses.Content}/web/community/{ticket}";
    }

    /// <summary>Returns false when the ticket is unknown or used.</summary>
    public static bool Choose(Visit visit, string ticket, bool isAllowed)
    {
        string digest = Accounts.Digest(ticket);
        if (visit.Shared<CommunityConsent>().Find(row => row.ticket == digest) is not { } consent)
            return false;
        consent.ticket = "";
        consent.is_selected = true;
        consent.is_allowed = isAllowed;
        return true;
    }
}
