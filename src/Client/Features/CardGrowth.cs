namespace Client;

static partial class Scenes
{
    static Feature CardGrowth => new();
}
