global using QV.Contracts;
global using QV.MasterData;
global using QV.Proxy;
global using QV.Rules;
