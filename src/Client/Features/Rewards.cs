namespace Client;

static partial class Scenes
{
    static Feature Rewards => new();
}
